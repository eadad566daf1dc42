namespace Plumefrolic;

/// <summary>The gate to the tour's events: a place for each of them, and for those that are still to come.</summary>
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
        foreach (UI_TourSlotBase place in m_tourModes) place.SetUI();
    }
}
