using System.Numerics;
using static pv.PLAYERSTATE;

namespace Plumefrolic;

/// <summary>
/// Shows which ball of its party a golfer plays: beside the player's own ball before the stroke, above all balls after it.
/// </summary>
public sealed class UISwitchMatchBallInfo : BallTag
{
    /// <summary>Below the gauge, which starts at this side.</summary>
    static readonly Vector2 OffsetBesideBall = new(70f, -26f);

    static readonly Vector2 OffsetAboveBall = new(0f, 70f);

    public SceneObject m_Tag;
    public Q4Text m_Number;

    long playerKey;
    int displayedBall = -1;

    public void SetPlayer(long key)
    {
        playerKey = key;
        m_Tag.Active = false;
    }

    protected override bool MoveToBall()
    {
        PLAYERSTATE state = CPlayerManager.MyPlayerInstance()?.PlayerState ?? PS_CEREMONY;
        bool isFlying = state is PS_SHOT or PS_SHOTEND;
        bool isAiming = state is PS_AIM or PS_POWER or PS_ACCURACY or PS_REPLAYSWING;
        CPlayer? golfer = CPlayerManager.GetRoomPlayerByVexaID(playerKey);
        m_Tag.Active = golfer is not null && !golfer.HasBallDropped && (isFlying || golfer.m_bMyPlayer && isAiming)
            && CameraDirection.Instance?.IsEnableBallName != false
            && WorldMarker.PlaceFreely(Rect, golfer.GetBallPos(), isFlying ? OffsetAboveBall : OffsetBesideBall);
        if (!m_Tag.Active) return false;
        if (golfer!.m_nShotBallIndex != displayedBall) m_Number.text = $"{(displayedBall = golfer.m_nShotBallIndex) + 1}";
        return true;
    }
}
