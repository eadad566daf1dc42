namespace Plumefrolic;

/// <summary>The entrance to the tour's events, with a place for each current and future one.</summary>
public sealed class UI_TourEntrance : UIMenuBase
{
    public UI_TourSlotBase[] m_tourModes;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        SetUI();
    }

    public void SetUI()
    {
        foreach (UI_TourSlotBase slot in m_tourModes) slot.SetUI();
    }
}
