namespace Plumefrolic;

/// <summary>The bonus of a league round, and its amount.</summary>
public sealed class UISingleBonus : Component
{
    public Image m_Icon;
    public Q4Text m_Text;

    public void Show(SingleLeagueGame game)
    {
        Object.Active = game.notice_type != eSINGLE_EVENT_TYPE.NULL;
        UIUtil.ChangeSprite("Icons/", game.notice_type == eSINGLE_EVENT_TYPE.BIRD ? "feather-sky" : "trophy", m_Icon);
        m_Text.text = $"x{game.notice_value}";
    }
}
