import { FlatList, Pressable, useWindowDimensions } from 'react-native'
import { FrescoImage } from './FrescoImage'
import type { PicturePagerProps } from './PicturePager.types'

/** Whole pictures to swipe through, each as large as the window is now. */
export function PicturePager({ addresses, page, onPage, onTap }: PicturePagerProps) {
  const { width, height } = useWindowDimensions()
  return (
    <FlatList
      // A turned phone has other pages: begin again at the same picture.
      key={width}
      horizontal
      pagingEnabled
      showsHorizontalScrollIndicator={false}
      data={addresses}
      keyExtractor={(_address, index) => String(index)}
      getItemLayout={(_data, index) => ({ length: width, offset: width * index, index })}
      initialScrollIndex={page}
      onMomentumScrollEnd={({ nativeEvent }) => onPage(Math.round(nativeEvent.contentOffset.x / width))}
      renderItem={({ item }) => (
        <Pressable accessible={false} onPress={onTap}>
          <FrescoImage source={item} resizeMode="contain" style={{ width, height }} />
        </Pressable>
      )}
    />
  )
}
