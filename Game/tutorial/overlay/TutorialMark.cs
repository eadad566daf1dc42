using System.Numerics;

namespace Plumefrolic;

/// <summary>An element of the lessons' overlay, and the object at which it points.</summary>
/// <param name="Element">The name of a child of the overlay.</param>
/// <param name="Target">The name of any object; empty or NULL leaves the element where it is.</param>
public sealed record TutorialMark(string Element, string Target)
{
    public UITutorialInGameUI.eShowUIAnchor Anchor { get; init; } = UITutorialInGameUI.eShowUIAnchor.CENTER;

    public AnimationStatePlayer.ePlayState State { get; init; } = AnimationStatePlayer.ePlayState.OPEN;

    /// <summary>Whether it follows the target.</summary>
    public bool FollowsTarget { get; init; } = true;

    /// <summary>Whether everything around it is dimmed.</summary>
    public bool HasCover { get; init; } = true;

    /// <summary>Whether it gets slightly larger than the target.</summary>
    public bool FitsTarget { get; init; }

    public Vector2? Size { get; init; }

    public bool HasTarget => Target != "" && !Target.Equals("NULL", StringComparison.OrdinalIgnoreCase);
}
