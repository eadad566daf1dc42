/*
 * Lets the player include or exclude holes by par, course and golfer. A click on a toggle reaches
 * OnChanged, which writes to the exclusions in ClanWarRecordManager. Refresh then reads the
 * toggles' states back from there, so the popup has no filter state of its own.
 */
namespace Plumefrolic;

/// <summary>Chooses which holes count for the records.</summary>
public sealed class UIPopupClanWarRecordFilter : UIPopupBase
{
    public UI_ClanWarFilterToggle[] m_toggleList = [];

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        foreach (UI_ClanWarFilterToggle toggle in m_toggleList) toggle.Changed = OnChanged;
        Refresh();
    }

    /// <summary>
    /// A toggle for all is on only while each other toggle of its kind is included. Excluding par 3
    /// therefore switches off "all" for the pars.
    /// </summary>
    void Refresh()
    {
        foreach (UI_ClanWarFilterToggle toggle in m_toggleList)
            toggle.IsOn = GetTogglesToChange(toggle)
                .All(affectedToggle => WarRecords.IsIncluded(affectedToggle.m_Kind, affectedToggle.m_Value));
    }

    /// <summary>The toggles that change together with one: itself, or all others of its kind.</summary>
    IEnumerable<UI_ClanWarFilterToggle> GetTogglesToChange(UI_ClanWarFilterToggle toggle) =>
        toggle.IsForAll ? m_toggleList.Where(other => other.m_Kind == toggle.m_Kind && !other.IsForAll) : [toggle];

    void OnChanged(UI_ClanWarFilterToggle toggle, bool isOn)
    {
        foreach (UI_ClanWarFilterToggle affectedToggle in GetTogglesToChange(toggle))
            WarRecords.SetIncluded(affectedToggle.m_Kind, affectedToggle.m_Value, isOn);
        // One change can alter the toggle for all, and that one alters the rest of its kind.
        Refresh();
    }
}
