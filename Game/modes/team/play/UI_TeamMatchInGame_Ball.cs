using System.Numerics;

namespace Plumefrolic;

/// <summary>A team's ball on the map, with its strokes, and who plays it while it is the team's turn.</summary>
public sealed class UI_TeamMatchInGame_Ball : Component
{
    public Q4Text m_BallCount;
    public SceneObject m_TurnObject;
    public Q4Text m_TurnText;

    /// <summary>The map reaches this much farther than its frame shows, and the words keep a little distance from it.</summary>
    const float Hidden = 26f;

    /// <summary>Puts it somewhere on the map, by shares from its lower left corner.</summary>
    public void Put(Vector2 share)
    {
        HoleMap.Put(Rect, share);
        float map = Transform.Parent!.Object.Rect.Size.X, place = share.X * map, half = m_TurnObject.Rect.Size.X / 2f + Hidden;
        m_TurnObject.Rect.Shift = new Vector2(Math.Clamp(place, half, map - half) - place, 0f); // its words stay on the map
    }
}
