using System.Numerics;

namespace Plumefrolic;

/// <content>Where the golfer stands, and how much of the body is seen.</content>
public sealed partial class CPlayer
{
    /// <summary>How solid a golfer is who would hide the line of a putt.</summary>
    const float PuttOpacity = 0.35f;

    /// <summary>Beside the ball, with the left shoulder towards the aim; a left-handed golfer on the other side.</summary>
    void Stand()
    {
        Vector3 ahead = BallMaths.UnitXZ(m_sTargetPosition - m_sBallSourcePosition);
        if (ahead == Vector3.Zero) return;
        var facing = new Vector3(ahead.Z, 0f, -ahead.X);
        if (m_bMirrorState) facing = -facing;
        Vector3 ball = GolferStance.Instance.GetBall(mCharType, m_eClubGroup);
        Vector3 place = m_sBallSourcePosition + ahead * ball.X - facing * ball.Z;
        Transform.Position = place with { Y = Terrain.GetTerrainHeight(place) };
        Transform.LookAt(Transform.Position + facing);
    }

    /// <summary>Turns the golfer towards a new aim.</summary>
    public void RefreshTargetDirection(Vector3 targetpos, Vector3 targetpinpos)
    {
        (m_sTargetPosition, m_sTargetPinPosition) = (targetpos, targetpinpos);
        Stand();
    }

    void RefreshOpacity() => m_sPlayerShaderObject?.SetTransparency(PlayerState == PLAYERSTATE.PS_AIM && IsPutting() ? PuttOpacity : 1f);
}
