using System.Numerics;

namespace Plumefrolic;

/// <summary>A team's ball on the map, with its strokes, and who plays it while it is the team's turn.</summary>
public sealed class UI_TeamMatchInGame_Ball : Component
{
    public Q4Text m_BallCount;
    public SceneObject m_TurnObject;
    public Q4Text m_TurnText;

    /// <summary>Puts it somewhere on the map, by shares from its lower left corner.</summary>
    public void Put(Vector2 share) => HoleMap.Put(Rect, share);
}
