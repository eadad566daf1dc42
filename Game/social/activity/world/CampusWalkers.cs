/*
 * Creates one walker per playable golfer and keeps them in step with the activity state of each
 * place. OnStarted applies the current states once, and later changes arrive through OnChanged;
 * both end in UpdateWalkers, which sends walkers to work, places them there or releases them.
 */
namespace Plumefrolic;

/// <summary>Shows the player's golfers on the campus, each with its current activity.</summary>
public sealed class CampusWalkers : Component
{
    public TeamActivityWorldTouchController m_World;
    public CampusWalker m_Walker;
    public CampusCrossing[] m_Crossings;

    List<CampusWalker> walkers = [];

    protected override void OnStarted()
    {
        eCHAR_TYPE[] golfers = [.. Golfers.PlayableCharacters];
        walkers = UIUtil.CreateGameObject<CampusWalker>(m_Walker.Object, golfers.Length);
        // Spreads the golfers evenly over the crossings by integer division: 3 golfers and 8
        // crossings give the indexes 0, 2 and 5.
        for (int i = 0; i < golfers.Length; i++) walkers[i].Begin(golfers[i], m_Crossings[i * m_Crossings.Length / golfers.Length]);
        foreach (TeamActivityWorldPlace place in m_World.m_Places)
        {
            Campus.AddChangedActivityStateCallback(place.m_Place, OnChanged);
            UpdateWalkers(place, Campus.GetActivityState(place.m_Place));
        }
    }

    protected override void OnDestroyed()
    {
        foreach (TeamActivityWorldPlace place in m_World.m_Places) Campus.RemoveChangedActivityStateCallback(place.m_Place, OnChanged);
    }

    void OnChanged(int activity, eACTIVITY_STATE state) =>
        UpdateWalkers(m_World.GetPlaceObject(Campus.GetPlaceOfActivityId(activity)), state);

    void UpdateWalkers(TeamActivityWorldPlace place, eACTIVITY_STATE state)
    {
        // With no activity the list is empty, so whoever still works at this place leaves below.
        eCHAR_TYPE[] helpers = state == eACTIVITY_STATE.NONE ? [] : [.. Campus.GetActivityStateInfo(place.m_Place)!.Golfers];
        foreach (CampusWalker walker in walkers)
        {
            int helperIndex = Array.IndexOf(helpers, walker.Golfer);
            // The workplace is compared because a golfer missing from this list may be busy at
            // another place and must stay there.
            if (helperIndex < 0 && ReferenceEquals(walker.Workplace, place)) walker.LeaveWork();
            else if (helperIndex >= 0 && state == eACTIVITY_STATE.ENTER_ACTIVITY) walker.GoToWork(place);
            else if (helperIndex >= 0) walker.PlaceAtWork(place, state == eACTIVITY_STATE.COMPLETE, helperIndex);
        }
    }
}
