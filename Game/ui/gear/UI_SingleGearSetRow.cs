namespace Plumefrolic;

/// <summary>A gear set to choose: the pieces that would complete it, and its bonuses.</summary>
public sealed class UI_SingleGearSetRow : Component
{
    public Q4Text m_Name;
    public Q4Text m_Ability;
    public Image[] m_Pieces;
    public SceneObject m_Check;

    Action<UI_SingleGearSetRow>? mark;

    /// <summary>The set's number.</summary>
    public int Set { get; private set; }

    public void Show(SingleGearSetItem completed, Action<UI_SingleGearSetRow> onMark)
    {
        GearSetItemData line = completed.SetItemData;
        (Set, mark) = (line.idx, onMark);
        SetSelect(false);
        m_Name.TextKey = line.name;
        ItemData[] pieces = [.. completed.SetItems.Select(Items.GetItem)];
        for (int i = 0; i < m_Pieces.Length; i++)
        {
            m_Pieces[i].Object.Active = i < pieces.Length;
            if (i < pieces.Length) UIUtil.ChangeSprite("Icons/", pieces[i].path, m_Pieces[i]);
        }
        m_Ability.text = string.Join(' ', line.GetTotalAbilityList(pieces.Length).Select(static ability => ability.GetDescStr()));
    }

    public void SetSelect(bool on) => m_Check.Active = on;

    public void OnClickSet() => mark?.Invoke(this);
}
