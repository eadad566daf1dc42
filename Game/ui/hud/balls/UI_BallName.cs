using System.Numerics;

namespace Plumefrolic;

/// <summary>The name above another golfer's ball. It fades out if it would cover the line of the player's putt.</summary>
public sealed class UI_BallName : BallTag
{
    const float HeightAboveBall = 15f;
    const float FadeSpeed = 2f;

    /// <summary>
    /// Points on the way to the cup, and the radius around each in which a ball is in the way; all as shares of the distance.
    /// </summary>
    static readonly (float Fraction, float Radius)[] PuttLineZones = [(0f, 0.2f), (0.35f, 0.3f), (0.8f, 0.4f)];
    static readonly Color AllyColor = Color.Parse("#FF8A6B");

    public Q4Text m_Name;
    public UIGroup m_Group;

    long mVexaID;
    float mAlpha = 1f;

    /// <summary>The area that the ball covers on the screen; null while it is invisible.</summary>
    public Area? BallArea => CPlayerManager.GetRoomPlayerByVexaID(mVexaID)?.m_CBall is { IsVisible: true } ball
        ? WorldMarker.GetScreenArea(ball.position, CConst.BALL_RADIUS) : null;

    public void SetPlayer(long id, string name)
    {
        mVexaID = id;
        m_Name.text = name;
        if (Room.GetPlayerByVexaID(id) is NetAIPlayer { m_eTeamType: NetAIPlayer.NPC_TEAM_TYPE.ALLY }) m_Name.Color = AllyColor;
    }

    protected override bool MoveToBall()
    {
        float alpha = 0f;
        if (CPlayerManager.GetRoomPlayerByVexaID(mVexaID) is { m_bMyPlayer: false, m_bMain: false } golfer
            && golfer.GetHoleShotCount() > 1 && !golfer.HasBallDropped
            && CPlayerManager.MyPlayerInstance() is { PlayerState: not PLAYERSTATE.PS_CEREMONY } ownGolfer
            && CameraDirection.Instance?.IsEnableBallName != false
            && WorldMarker.PlaceFreely(Rect, golfer.GetBallPos(), new Vector2(0f, HeightAboveBall)))
        {
            UpdateAlpha(ownGolfer, golfer.GetBallPos());
            alpha = mAlpha;
        }
        m_Group.Alpha = alpha;
        return alpha > 0f;
    }

    void UpdateAlpha(CPlayer ownGolfer, Vector3 ball)
    {
        bool isInWay = ownGolfer.m_bMain && ownGolfer.IsPutting() && ownGolfer.IsAllowInput
            && IsInWay(ownGolfer.m_sBallSourcePosition, Terrain.GetHolePos(), ball);
        mAlpha = Math.Clamp(mAlpha + (isInWay ? -1f : 1f) * FadeSpeed * Clock.Delta, 0f, 1f);
    }

    public static bool IsInWay(Vector3 from, Vector3 cup, Vector3 ball)
    {
        float distance = CUtil.GetDistXZ(from, cup);
        foreach ((float fraction, float radius) in PuttLineZones)
            if (CUtil.GetDistXZ(Vector3.Lerp(from, cup, fraction), ball) < radius * distance) return true;
        return false;
    }
}
