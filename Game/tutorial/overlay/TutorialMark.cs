using System.Numerics;

namespace Plumefrolic;

/// <summary>An element of the lessons' overlay, and the thing that it points at.</summary>
/// <param name="Element">The name of a child of the overlay.</param>
/// <param name="Target">The name of any object; empty or NULL leaves the element where it is.</param>
public sealed record TutorialMark(string Element, string Target)
{
    public UITutorialInGameUI.eShowUIAnchor Anchor { get; init; } = UITutorialInGameUI.eShowUIAnchor.CENTER;

    public AnimationStatePlayer.ePlayState State { get; init; } = AnimationStatePlayer.ePlayState.OPEN;

    /// <summary>Goes where the target goes.</summary>
    public bool Follows { get; init; } = true;

    /// <summary>Dims everything around it.</summary>
    public bool HasCover { get; init; } = true;

    /// <summary>A little larger than the target.</summary>
    public bool Fits { get; init; }

    public Vector2? Size { get; init; }

    public bool HasTarget => Target != "" && !Target.Equals("NULL", StringComparison.OrdinalIgnoreCase);
}
