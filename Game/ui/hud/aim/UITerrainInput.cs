using System.Numerics;

namespace Plumefrolic;

/// <summary>Touches on the course: dragging sideways turns the aim, up and down changes its distance.</summary>
public sealed class UITerrainInput : UIGameBase
{
    const float DegreesPerUnit = 0.07f;
    const float SharePerUnit = 0.0022f;
    const float KeyDegreesPerSecond = 12f;

    protected override void OnEnabled()
    {
        if (UIManager.Instance is { } manager) manager.TouchOnDragCallback += TerrainDrag;
    }

    protected override void OnDisabled()
    {
        if (UIManager.Instance is { } manager) manager.TouchOnDragCallback -= TerrainDrag;
    }

    /// <param name="moved">The previous place less the present one.</param>
    public void TerrainDrag(Vector2 moved)
    {
        if (Golfer is not { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM } golfer || Target.Instance is not { } target) return;
        Vector2 units = moved / UISpace.Scale;
        Vector3 ball = golfer.m_sBallSourcePosition;
        Vector3 direction = BallMaths.UnitXZ(target.GetRotatePos(-units.X * DegreesPerUnit) - ball);
        float share = Math.Clamp(target.m_fPinRatio - units.Y * SharePerUnit, 0f, 1f);
        target.SetPosition(ball + direction * share * golfer.GetClubDist(), refreshPlayerDirection: true, resetPin: false, forwardOnly: false);
    }

    protected override void OnFrame()
    {
        float turn = (Input.Held(Key.Right) ? 1f : 0f) - (Input.Held(Key.Left) ? 1f : 0f);
        if (turn != 0f && Golfer is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }) Target.Instance?.RotateTarget(turn * KeyDegreesPerSecond * Clock.Delta);
    }
}
