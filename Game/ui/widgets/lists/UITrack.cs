using System.Numerics;

namespace Plumefrolic;

/// <summary>A long row of rewards, one of which is the current one. The row scrolls to it, and arrows at the edges lead back.</summary>
public sealed class UITrack : Component
{
    const float StepDuration = 0.5f;

    public SceneObject m_Left;
    public SceneObject m_Right;

    /// <summary>The steps that have been looked at since the menu opened.</summary>
    readonly HashSet<int> seenSteps = [];

    InfinityScrollView Steps => field ??= Object.Get<InfinityScrollView>()!;

    ScrollingAutoMovement AutoMovement => field ??= Object.Get<ScrollingAutoMovement>()!;

    protected override void OnCreated() => AutoMovement.OnOutOfRectangle = (left, right) => (m_Left.Active, m_Right.Active) = (left, right);

    /// <param name="resetPosition">If true, the row starts at its beginning; otherwise at its last position.</param>
    public void Show<T>(IReadOnlyList<T> steps, Func<T, bool> isCurrent, bool resetPosition) where T : notnull
    {
        if (resetPosition) seenSteps.Clear();
        Steps.Show(steps, resetPosition: resetPosition);
        AutoMovement.TargetPosition = new Vector2(Steps.GetEntryCenter(Math.Max(0, steps.ToList().FindIndex(step => isCurrent(step)))), 0f);
        OnClickBack();
    }

    /// <summary>True once for each step.</summary>
    public bool MarkSeen(int step) => seenSteps.Add(step);

    /// <summary>Moves a touched step to the middle, so that its surroundings are visible.</summary>
    public void TurnTo(int step) =>
        AutoMovement.StartScrollAutoMovementPositionForInstantTarget(new Vector2(Steps.GetEntryCenter(step), 0f), StepDuration);

    public void OnClickBack() => AutoMovement.StartScrollAutoMovementPosition();
}
