namespace Plumefrolic;

/// <summary>Announces a new season.</summary>
public sealed class UI_SingleSeasonInitPopup : UIPopupBase
{
    public Image m_Badge;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        UIUtil.ChangeSprite("Icons/", $"league-{League.MaxDivisionIndex}", m_Badge);
    }

    public void OnClickClose() => OnClose();
}
