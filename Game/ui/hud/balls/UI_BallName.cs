using System.Numerics;

namespace Plumefrolic;

/// <summary>The name above another golfer's ball. It fades out if it would cover the line of the player's putt.</summary>
public sealed class UI_BallName : BallTag
{
    const float AboveBall = 15f;
    const float FadesPerSecond = 2f;

    /// <summary>
    /// Points on the way to the cup, and the radius around each in which a ball is in the way; all as shares of the distance.
    /// </summary>
    static readonly (float Way, float Around)[] Line = [(0f, 0.2f), (0.35f, 0.3f), (0.8f, 0.4f)];
    static readonly Color Ally = Color.Parse("#FF8A6B");

    public Q4Text m_Name;
    public UIGroup m_Group;

    long mVexaID;
    float mAlpha = 1f;

    /// <summary>The area that the ball covers on the screen; null while it is invisible.</summary>
    public Area? Ball => CPlayerManager.GetRoomPlayerByVexaID(mVexaID)?.m_CBall is { IsVisible: true } ball
        ? WorldMarker.Around(ball.position, CConst.BALL_RADIUS) : null;

    public void SetPlayer(long id, string name)
    {
        mVexaID = id;
        m_Name.text = name;
        if (Room.GetPlayerByVexaID(id) is NetAIPlayer { m_eTeamType: NetAIPlayer.NPC_TEAM_TYPE.ALLY }) m_Name.Color = Ally;
    }

    protected override bool Follow()
    {
        float alpha = 0f;
        if (CPlayerManager.GetRoomPlayerByVexaID(mVexaID) is { m_bMyPlayer: false, m_bMain: false } golfer
            && golfer.GetHoleShotCount() > 1 && !golfer.HasDropped
            && CPlayerManager.MyPlayerInstance() is { PlayerState: not PLAYERSTATE.PS_CEREMONY } own
            && CameraDirection.Instance?.IsEnableBallName != false
            && WorldMarker.PlaceFreely(Rect, golfer.GetBallPos(), new Vector2(0f, AboveBall)))
        {
            Fade(own, golfer.GetBallPos());
            alpha = mAlpha;
        }
        m_Group.Alpha = alpha;
        return alpha > 0f;
    }

    void Fade(CPlayer own, Vector3 ball)
    {
        bool isInWay = own.m_bMain && own.IsPutting() && own.IsAllowInput
            && IsInWay(own.m_sBallSourcePosition, CTerrain.Instance.GetHolePos(), ball);
        mAlpha = Math.Clamp(mAlpha + (isInWay ? -1f : 1f) * FadesPerSecond * Clock.Delta, 0f, 1f);
    }

    public static bool IsInWay(Vector3 from, Vector3 cup, Vector3 ball)
    {
        float way = CUtil.GetDistXZ(from, cup);
        foreach ((float fraction, float around) in Line)
            if (CUtil.GetDistXZ(Vector3.Lerp(from, cup, fraction), ball) < around * way) return true;
        return false;
    }
}
