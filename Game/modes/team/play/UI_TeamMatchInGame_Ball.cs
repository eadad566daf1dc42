using System.Numerics;

namespace Plumefrolic;

/// <summary>A team's ball on the map, with its number of strokes, and the golfer's name during the team's turn.</summary>
public sealed class UI_TeamMatchInGame_Ball : Component
{
    public Q4Text m_BallCount;
    public SceneObject m_TurnObject;
    public Q4Text m_TurnText;

    /// <summary>The map extends this far beyond its visible frame. Includes a small margin for the texts.</summary>
    const float HiddenMargin = 26f;

    /// <summary>Places the ball by fractions of the map's size, from the lower left corner.</summary>
    public void SetPosition(Vector2 fraction)
    {
        HoleMap.SetPosition(Rect, fraction);
        float mapWidth = Transform.Parent!.Object.Rect.Size.X, x = fraction.X * mapWidth,
            margin = m_TurnObject.Rect.Size.X / 2f + HiddenMargin;
        m_TurnObject.Rect.Shift = new Vector2(Math.Clamp(x, margin, mapWidth - margin) - x, 0f); // keeps the texts on the map
    }
}
