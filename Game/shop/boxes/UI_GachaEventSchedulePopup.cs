namespace Plumefrolic;

/// <summary>On which days the boxes of the open shop hold more of which line.</summary>
public sealed class UI_GachaEventSchedulePopup : UIPopupBase
{
    public InfinityScrollView m_EventScheduleParent;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_EventScheduleParent.Show([.. CGacha.Instance.GetGachaEventList()]);
    }

    /// <summary>Days begin and end while the player looks.</summary>
    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        m_EventScheduleParent.Show([.. CGacha.Instance.GetGachaEventList()], resetPosition: false);
    }
}
