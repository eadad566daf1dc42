using System.Numerics;

namespace Plumefrolic;

/// <summary>How far the ball has gone, while it goes, and how much of that it flew and ran.</summary>
public sealed class UIDistanceInfo : UIGameBase
{
    public SceneObject objCarryAndRunDistance;
    public Q4IngameImageText m_imgTextCarryDistance;
    public Q4IngameImageText m_imgTextRunDistance;
    public Q4IngameImageText m_imgTextFlyingDistance;

    protected override void OnLateFrame()
    {
        if (!IsActive || Golfer is not { } golfer) return; // while it leaves, the next stroke has begun, and its ball lies still
        CPhysics physics = CPhysics.Instance;
        Vector3 ball = golfer.GetBallPos();
        m_imgTextFlyingDistance.SetFloat(CUtil.GetDistXZ(ball, golfer.m_sBallSourcePosition));
        bool bounced = physics.IsAfterFirstTerrainBound();
        objCarryAndRunDistance.Active = !golfer.IsPutting() && (!bounced || CountsAsRun(physics.GetCurTerrainType()));
        Vector3 landed = bounced ? physics.GetFirstTerrainBoundPos() : ball;
        m_imgTextCarryDistance.SetFloat(CUtil.GetDistXZ(landed, golfer.m_sBallSourcePosition));
        m_imgTextRunDistance.SetFloat(CUtil.GetDistXZ(ball, landed));
    }

    static bool CountsAsRun(eTERRAIN_TYPE ground) =>
        ground is not (eTERRAIN_TYPE.WATERHAZARD or eTERRAIN_TYPE.HOLE) && !CTerrain.IsOBTerrainType(ground);
}
