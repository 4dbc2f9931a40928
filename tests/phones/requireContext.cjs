/** Jest has no `require.context`. What it finds is looked up here, while the file is translated. */
module.exports = ({ types: t, template }) => ({
  visitor: {
    CallExpression(path, { filename }) {
      if (!path.get('callee').matchesPattern('require.context')) return
      const found = template.expression.ast`
        require(${t.stringLiteral(require.resolve('./filesOf.cjs'))})(require, ${t.stringLiteral(filename)})
      `
      path.get('callee').replaceWith(found)
    },
  },
})
