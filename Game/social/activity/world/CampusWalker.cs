using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// One of the player's golfers on the campus, who goes for walks, goes to work, and waits in front of the house with the reward.
/// </summary>
public sealed class CampusWalker : Component
{
    const float Speed = 44f;
    const float MaxRestDuration = 5f;

    public GolferFigure m_Golfer;

    /// <summary>Shows that the work is done.</summary>
    public SceneObject m_Present;

    readonly Queue<CampusCrossing> path = [];
    CampusCrossing? lastCrossing;
    CampusCrossing currentCrossing;
    CampusCrossing? nextCrossing;
    float restTime;
    bool isWalking;

    public eCHAR_TYPE Golfer { get; private set; }

    /// <summary>The place where the golfer works; null for a free golfer.</summary>
    public TeamActivityWorldPlace? Workplace { get; private set; }

    public void Begin(eCHAR_TYPE golfer, CampusCrossing crossing)
    {
        (Golfer, currentCrossing) = (golfer, crossing);
        m_Golfer.Show(golfer);
        StopAt(crossing);
        restTime = RandomSource.Shared.Range(0f, MaxRestDuration);
    }

    void StopAt(CampusCrossing crossing)
    {
        (currentCrossing, nextCrossing) = (crossing, null);
        path.Clear();
        Transform.LocalPosition = crossing.Transform.LocalPosition;
        m_Golfer.Play(GolferFigure.eMotion.Idle);
    }

    /// <summary>Lets the golfer walk to a house and go in.</summary>
    public void GoToWork(TeamActivityWorldPlace place)
    {
        (Workplace, isWalking, restTime) = (place, true, 0f);
        path.Clear();
        foreach (CampusCrossing point in (nextCrossing ?? currentCrossing).FindPath(place.m_Door)) path.Enqueue(point);
    }

    /// <summary>Places a golfer who has been at work for a while, or who is done.</summary>
    public void PlaceAtWork(TeamActivityWorldPlace place, bool isDone, int helperIndex)
    {
        (Workplace, isWalking) = (place, false);
        StopAt(place.m_Door);
        Transform.LocalPosition += new Vector3(helperIndex * 40f - 20f, 0f, 0f);
        m_Golfer.Object.Active = isDone;
        m_Golfer.FacesRight = helperIndex == 0;
        m_Present.Active = isDone && helperIndex == 0;
    }

    public void LeaveWork()
    {
        if (Workplace is null) return;
        (Workplace, restTime) = (null, 1f);
        m_Golfer.Object.Active = true;
        m_Present.Active = false;
    }

    protected override void OnFrame()
    {
        if (Workplace is not null && !isWalking || (restTime -= Clock.Delta) > 0f) return;
        if (nextCrossing is null && !ChooseNextCrossing()) return;
        Vector3 goal = nextCrossing!.Transform.LocalPosition, wayLeft = goal - Transform.LocalPosition;
        float step = Speed * Clock.Delta;
        if (wayLeft.Length() > step)
        {
            Transform.LocalPosition += Vector3.Normalize(wayLeft) * step;
            return;
        }
        Transform.LocalPosition = goal;
        (lastCrossing, currentCrossing, nextCrossing) = (currentCrossing, nextCrossing, null);
    }

    /// <returns>False if the golfer has arrived, or rests.</returns>
    bool ChooseNextCrossing()
    {
        if (path.TryDequeue(out nextCrossing)) return StartWalking();
        if (Workplace is { } place)
        {
            PlaceAtWork(place, isDone: false, helperIndex: 0);
            return false;
        }
        if (RandomSource.Shared.Range(0, 3) == 0)
        {
            restTime = RandomSource.Shared.Range(1f, MaxRestDuration);
            m_Golfer.Play(GolferFigure.eMotion.Idle);
            return false;
        }
        nextCrossing = currentCrossing.ConnectedPoints[RandomSource.Shared.Range(0, currentCrossing.ConnectedPoints.Count)];
        // seldom back the same way
        if (ReferenceEquals(nextCrossing, lastCrossing))
            nextCrossing = currentCrossing.ConnectedPoints[RandomSource.Shared.Range(0, currentCrossing.ConnectedPoints.Count)];
        return StartWalking();
    }

    bool StartWalking()
    {
        m_Golfer.Play(GolferFigure.eMotion.Walk);
        m_Golfer.FacesRight = nextCrossing!.Transform.LocalPosition.X >= Transform.LocalPosition.X;
        return true;
    }
}
