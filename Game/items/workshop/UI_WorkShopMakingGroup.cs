namespace Plumefrolic;

/// <summary>Recipes that belong together, under their name.</summary>
public sealed class UI_WorkShopMakingGroup : Component
{
    const float TitleHeight = 50f;

    public Q4Text m_GroupNameText;
    public GridLayout m_Items;

    public void Init(IReadOnlyList<WorkShopData> recipes, Action<WorkShopData> onPicked)
    {
        m_GroupNameText.TextKey = recipes[^1].name;
        List<UI_WorkShopMakingItem> items = UIUtil.ResizeChildren<UI_WorkShopMakingItem>(m_Items.Transform, recipes.Count);
        for (int i = 0; i < recipes.Count; i++) items[i].Init(recipes[i], onPicked);
        int rows = (recipes.Count + m_Items.Columns - 1) / m_Items.Columns;
        Rect.SetHeight(TitleHeight + rows * (m_Items.Cell.Y + m_Items.Spacing.Y));
    }
}
