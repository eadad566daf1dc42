namespace Plumefrolic;

/// <summary>A member, with a button for one action.</summary>
sealed class UI_ClanMemberControlSlot : InfinityCell<ClanMemberChoice>
{
    public UI_PlayerPicture m_Face;
    public Q4Text m_Name;
    public Q4Text m_Position;

    ClanMemberChoice choice;

    protected override void Show(ClanMemberChoice entry)
    {
        choice = entry;
        Object.Name = $"Choice{entry.Member.teamName}";
        UI_ClanUtil.ShowFace(entry.Member.vexaKey, m_Face);
        m_Name.text = entry.Member.teamName;
        m_Position.text = UI_ClanUtil.GetPositionName(entry.Member.position);
    }

    public void OnClickSelect() => choice.OnChosen(choice.Member);
}
