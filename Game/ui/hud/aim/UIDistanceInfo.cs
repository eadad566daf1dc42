using System.Numerics;

namespace Plumefrolic;

/// <summary>Shows how far the moving ball has gone, and the parts in the air and on the ground.</summary>
public sealed class UIDistanceInfo : UIGameBase
{
    public SceneObject objCarryAndRunDistance;
    public Q4IngameImageText m_imgTextCarryDistance;
    public Q4IngameImageText m_imgTextRunDistance;
    public Q4IngameImageText m_imgTextFlyingDistance;

    protected override void OnLateFrame()
    {
        if (!IsActive || Golfer is not { } golfer) return; // while this part slides out, the next stroke has already begun
        CPhysics physics = CPhysics.Instance;
        Vector3 ball = golfer.GetBallPos();
        m_imgTextFlyingDistance.SetFloat(CUtil.GetDistXZ(ball, golfer.m_sBallSourcePosition));
        bool hasBounced = physics.IsAfterFirstTerrainBound();
        objCarryAndRunDistance.Active = !golfer.IsPutting() && (!hasBounced || CountsAsRun(physics.GetCurTerrainType()));
        Vector3 landingPosition = hasBounced ? physics.GetFirstTerrainBoundPos() : ball;
        m_imgTextCarryDistance.SetFloat(CUtil.GetDistXZ(landingPosition, golfer.m_sBallSourcePosition));
        m_imgTextRunDistance.SetFloat(CUtil.GetDistXZ(ball, landingPosition));
    }

    static bool CountsAsRun(eTERRAIN_TYPE ground) =>
        ground is not (eTERRAIN_TYPE.WATERHAZARD or eTERRAIN_TYPE.HOLE) && !CTerrain.IsOBTerrainType(ground);
}
