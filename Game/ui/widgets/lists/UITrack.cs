using System.Numerics;

namespace Plumefrolic;

/// <summary>A long row of rewards, one of which is the current one. The row scrolls to it, and arrows at the edges lead back.</summary>
public sealed class UITrack : Component
{
    const float StepDuration = 0.5f;

    public SceneObject m_Left;
    public SceneObject m_Right;

    /// <summary>The steps that have been looked at since the menu opened.</summary>
    readonly HashSet<int> seen = [];

    InfinityScrollView Steps => field ??= Object.Get<InfinityScrollView>()!;

    ScrollingAutoMovement Mover => field ??= Object.Get<ScrollingAutoMovement>()!;

    protected override void OnCreated() => Mover.OnOutOfRectangle = (left, right) => (m_Left.Active, m_Right.Active) = (left, right);

    /// <param name="isNew">If true, the row starts at its beginning; otherwise at its last position.</param>
    public void Show<T>(IReadOnlyList<T> steps, Func<T, bool> matters, bool isNew) where T : notnull
    {
        if (isNew) seen.Clear();
        Steps.Show(steps, resetPosition: isNew);
        Mover.TargetPosition = new Vector2(Steps.PlaceOf(Math.Max(0, steps.ToList().FindIndex(step => matters(step)))), 0f);
        OnClickBack();
    }

    /// <summary>True once for each step.</summary>
    public bool IsNew(int step) => seen.Add(step);

    /// <summary>Moves a touched step to the middle, so that its surroundings are visible.</summary>
    public void TurnTo(int step) =>
        Mover.StartScrollAutoMovementPositionForInstantTarget(new Vector2(Steps.PlaceOf(step), 0f), StepDuration);

    public void OnClickBack() => Mover.StartScrollAutoMovementPosition();
}
