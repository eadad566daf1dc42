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

    readonly Queue<CampusCrossing> way = [];
    CampusCrossing? last;
    CampusCrossing at;
    CampusCrossing? next;
    float rest;
    bool isWalking;

    public eCHAR_TYPE Golfer { get; private set; }

    /// <summary>The place where the golfer works; null for a free golfer.</summary>
    public TeamActivityWorldPlace? Workplace { get; private set; }

    public void Begin(eCHAR_TYPE golfer, CampusCrossing where)
    {
        (Golfer, at) = (golfer, where);
        m_Golfer.Show(golfer);
        Stand(where);
        rest = RandomSource.Shared.Range(0f, MaxRestDuration);
    }

    void Stand(CampusCrossing where)
    {
        (at, next) = (where, null);
        way.Clear();
        Transform.LocalPosition = where.Transform.LocalPosition;
        m_Golfer.Play(GolferFigure.eMotion.Stands);
    }

    /// <summary>Lets the golfer walk to a house and go in.</summary>
    public void GoToWork(TeamActivityWorldPlace place)
    {
        (Workplace, isWalking, rest) = (place, true, 0f);
        way.Clear();
        foreach (CampusCrossing point in (next ?? at).FindPath(place.m_Door)) way.Enqueue(point);
    }

    /// <summary>Places a golfer who has been at work for a while, or who is done.</summary>
    public void PlaceAtWork(TeamActivityWorldPlace place, bool isDone, int number)
    {
        (Workplace, isWalking) = (place, false);
        Stand(place.m_Door);
        Transform.LocalPosition += new Vector3(number * 40f - 20f, 0f, 0f);
        m_Golfer.Object.Active = isDone;
        m_Golfer.FacesRight = number == 0;
        m_Present.Active = isDone && number == 0;
    }

    public void Stroll()
    {
        if (Workplace is null) return;
        (Workplace, rest) = (null, 1f);
        m_Golfer.Object.Active = true;
        m_Present.Active = false;
    }

    protected override void OnFrame()
    {
        if (Workplace is not null && !isWalking || (rest -= Clock.Delta) > 0f) return;
        if (next is null && !FindNext()) return;
        Vector3 goal = next!.Transform.LocalPosition, left = goal - Transform.LocalPosition;
        float step = Speed * Clock.Delta;
        if (left.Length() > step)
        {
            Transform.LocalPosition += Vector3.Normalize(left) * step;
            return;
        }
        Transform.LocalPosition = goal;
        (last, at, next) = (at, next, null);
    }

    /// <returns>False if the golfer has arrived, or rests.</returns>
    bool FindNext()
    {
        if (way.TryDequeue(out next)) return Turn();
        if (Workplace is { } place)
        {
            PlaceAtWork(place, isDone: false, number: 0);
            return false;
        }
        if (RandomSource.Shared.Range(0, 3) == 0)
        {
            rest = RandomSource.Shared.Range(1f, MaxRestDuration);
            m_Golfer.Play(GolferFigure.eMotion.Stands);
            return false;
        }
        next = at.Next[RandomSource.Shared.Range(0, at.Next.Count)];
        if (ReferenceEquals(next, last)) next = at.Next[RandomSource.Shared.Range(0, at.Next.Count)]; // seldom back the same way
        return Turn();
    }

    bool Turn()
    {
        m_Golfer.Play(GolferFigure.eMotion.Walks);
        m_Golfer.FacesRight = next!.Transform.LocalPosition.X >= Transform.LocalPosition.X;
        return true;
    }
}
