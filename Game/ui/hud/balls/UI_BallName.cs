using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// The name above another golfer's ball. Balls that lie together have their names one above the other. It fades where it would cover the
/// line of one's putt.
/// </summary>
public sealed class UI_BallName : Component
{
    const float AboveBall = 15f;
    const float FadesPerSecond = 2f;
    const float LiftsPerSecond = 160f;
    const float Gap = 2f;

    /// <summary>Places on the way to the cup, and how far around them a ball is in the way; all in shares of the way.</summary>
    static readonly (float Way, float Around)[] Line = [(0f, 0.2f), (0.35f, 0.3f), (0.8f, 0.4f)];
    static readonly Color Ally = Color.Parse("#FF8A6B");

    public Q4Text m_Name;
    public UIGroup m_Group;

    long mVexaID;
    float mAlpha = 1f;
    UI_BallName[] mBelow = [];
    Vector2 mPlace;
    float mLift;

    /// <param name="below">The names that keep their places; this one gives way to them.</param>
    public void SetPlayer(long id, string name, UI_BallName[] below)
    {
        (mVexaID, mBelow) = (id, below);
        m_Name.text = name;
        if (Room.GetPlayerByVexaID(id) is NetAIPlayer { m_eTeamType: NetAIPlayer.NPC_TEAM_TYPE.ALLY }) m_Name.Color = Ally;
    }

    protected override void OnLateFrame()
    {
        bool shows = CPlayerManager.GetRoomPlayerByVexaID(mVexaID) is { m_bMyPlayer: false, m_bMain: false } golfer && golfer.GetHoleShotCount() > 1 && !golfer.HasDropped
            && !CTerrain.Instance.IsExtraHole() // it would tell what there is to beat
            && CPlayerManager.MyPlayerInstance() is { PlayerState: not PLAYERSTATE.PS_CEREMONY } own && CameraDirection.Instance?.IsEnableBallName != false
            && WorldMarker.PlaceFreely(Rect, golfer.GetBallPos(), new Vector2(0f, AboveBall)) && Fade(own, golfer.GetBallPos());
        if (shows) GiveWay(slides: m_Group.Alpha > 0f);
        m_Group.Alpha = shows ? mAlpha : 0f;
    }

    /// <param name="slides">A name that is seen already takes its time: balls also fly past each other.</param>
    public void GiveWay(bool slides)
    {
        Vector2 ball = Rect.AnchoredPosition, size = Rect.Size;
        mPlace = ball;
        for (int higher = 0; higher < mBelow.Length; higher++) // up there may be another one
        {
            foreach (UI_BallName below in mBelow)
            {
                Vector2 away = Vector2.Abs(below.mPlace - mPlace);
                if (below.m_Group.Alpha > 0f && away.X < size.X && away.Y < size.Y) mPlace.Y = below.mPlace.Y + size.Y + Gap;
            }
        }
        float lift = mPlace.Y - ball.Y, step = slides ? LiftsPerSecond * Clock.Delta : float.MaxValue;
        mLift += Math.Clamp(lift - mLift, -step, step);
        Rect.AnchoredPosition = ball + new Vector2(0f, mLift);
    }

    bool Fade(CPlayer own, Vector3 ball)
    {
        bool isInWay = own.m_bMain && own.IsPutting() && own.IsAllowInput && IsInWay(own.m_sBallSourcePosition, CTerrain.Instance.GetHolePos(), ball);
        mAlpha = Math.Clamp(mAlpha + (isInWay ? -1f : 1f) * FadesPerSecond * Clock.Delta, 0f, 1f);
        return true;
    }

    public static bool IsInWay(Vector3 from, Vector3 cup, Vector3 ball)
    {
        float way = CUtil.GetDistXZ(from, cup);
        foreach ((float share, float around) in Line)
            if (CUtil.GetDistXZ(Vector3.Lerp(from, cup, share), ball) < around * way) return true;
        return false;
    }
}
