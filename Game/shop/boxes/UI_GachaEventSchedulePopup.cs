namespace Plumefrolic;

/// <summary>The days on which the open shop's boxes contain more of a line.</summary>
public sealed class UI_GachaEventSchedulePopup : UIPopupBase
{
    public InfinityScrollView m_EventScheduleParent;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_EventScheduleParent.Show([.. Gacha.GetGachaEventList()]);
    }

    /// <summary>Updates the list, because events begin and end while the window is open.</summary>
    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        m_EventScheduleParent.Show([.. Gacha.GetGachaEventList()], resetPosition: false);
    }
}
