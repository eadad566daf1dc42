using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>The ground at one place, as the ball's simulator sees it.</summary>
readonly record struct Ground(float Height, Vector3 Normal, eTERRAIN_TYPE Type, TERRAINGROUP Group, HOLEAREA Area)
{
    /// <summary>Whether the ground is so steep that the ball treats it as a wall.</summary>
    public bool IsWall => Normal.Y < MAX_BOUND_NORMAL;

    /// <summary>The height of a ball that touches the slope.</summary>
    public float TouchHeight => Height + BALL_RADIUS / Normal.Y;

    /// <summary>The height to which a ball that has sunk into the ground is raised.</summary>
    public float GetRaisedHeight(float height) => Normal.Y > MAX_BOUND_NORMAL ? TouchHeight : MathF.Max(height, Height + BALL_RADIUS);
}
