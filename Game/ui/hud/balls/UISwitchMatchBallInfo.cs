using System.Numerics;
using static pv.PLAYERSTATE;

namespace Plumefrolic;

/// <summary>
/// Shows which ball of its party a golfer plays: beside the player's own ball before the stroke, above all balls after it.
/// </summary>
public sealed class UISwitchMatchBallInfo : BallTag
{
    /// <summary>Below the gauge, which starts at this side.</summary>
    static readonly Vector2 Beside = new(70f, -26f);

    static readonly Vector2 Above = new(0f, 70f);

    public SceneObject m_Tag;
    public Q4Text m_Number;

    long player;
    int shown = -1;

    public void SetPlayer(long key)
    {
        player = key;
        m_Tag.Active = false;
    }

    protected override bool Follow()
    {
        PLAYERSTATE own = CPlayerManager.MyPlayerInstance()?.PlayerState ?? PS_CEREMONY;
        bool flies = own is PS_SHOT or PS_SHOTEND;
        bool aims = own is PS_AIM or PS_POWER or PS_ACCURACY or PS_REPLAYSWING;
        CPlayer? golfer = CPlayerManager.GetRoomPlayerByVexaID(player);
        m_Tag.Active = golfer is not null && !golfer.HasDropped && (flies || golfer.m_bMyPlayer && aims)
            && CameraDirection.Instance?.IsEnableBallName != false
            && WorldMarker.PlaceFreely(Rect, golfer.GetBallPos(), flies ? Above : Beside);
        if (!m_Tag.Active) return false;
        if (golfer!.m_nShotBallIndex != shown) m_Number.text = $"{(shown = golfer.m_nShotBallIndex) + 1}";
        return true;
    }
}
