using System.Numerics;

namespace Plumefrolic;

/// <summary>A team's ball on the map, with its number of strokes, and the golfer's name during the team's turn.</summary>
public sealed class UI_TeamMatchInGame_Ball : Component
{
    public Q4Text m_BallCount;
    public SceneObject m_TurnObject;
    public Q4Text m_TurnText;

    /// <summary>The map extends this far beyond its visible frame. Includes a small margin for the texts.</summary>
    const float Hidden = 26f;

    /// <summary>Places the ball by fractions of the map's size, from the lower left corner.</summary>
    public void Put(Vector2 fraction)
    {
        HoleMap.Put(Rect, fraction);
        float map = Transform.Parent!.Object.Rect.Size.X, place = fraction.X * map, half = m_TurnObject.Rect.Size.X / 2f + Hidden;
        m_TurnObject.Rect.Shift = new Vector2(Math.Clamp(place, half, map - half) - place, 0f); // keeps the texts on the map
    }
}
