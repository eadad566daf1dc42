using System.Numerics;

namespace Plumefrolic;

/// <summary>How far the ball has gone, while it goes; after the first bounce also how much of that it flew and ran.</summary>
public sealed class UIDistanceInfo : UIGameBase
{
    public SceneObject objCarryAndRunDistance;
    public Q4IngameImageText m_imgTextCarryDistance;
    public Q4IngameImageText m_imgTextRunDistance;
    public Q4IngameImageText m_imgTextFlyingDistance;

    protected override void OnEnabled() => objCarryAndRunDistance.Active = false;

    protected override void OnLateFrame()
    {
        if (!IsActive || Golfer is not { } golfer) return; // while it leaves, the next stroke has begun, and its ball lies still
        CPhysics physics = CPhysics.Instance;
        Vector3 ball = golfer.GetBallPos();
        m_imgTextFlyingDistance.SetFloat(CUtil.GetDistXZ(ball, golfer.m_sBallSourcePosition));
        bool bounced = physics.IsAfterFirstTerrainBound();
        objCarryAndRunDistance.Active = bounced && !golfer.IsPutting() && CountsAsRun(physics.GetCurTerrainType());
        if (!bounced) return;
        Vector3 landed = physics.GetFirstTerrainBoundPos();
        m_imgTextCarryDistance.SetFloat(CUtil.GetDistXZ(landed, golfer.m_sBallSourcePosition));
        m_imgTextRunDistance.SetFloat(CUtil.GetDistXZ(ball, landed));
    }

    static bool CountsAsRun(eTERRAIN_TYPE ground) =>
        ground is not (eTERRAIN_TYPE.WATERHAZARD or eTERRAIN_TYPE.HOLE) && !CTerrain.IsOBTerrainType(ground);
}
