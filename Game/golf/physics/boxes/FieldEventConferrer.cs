using System.Numerics;

namespace Plumefrolic;

/// <summary>A box on the course. It gives something to the golfer whose ball reaches it.</summary>
public sealed partial class FieldEventConferrer : Component
{
    public enum TYPE
    {
        /// <summary>A wide ring: a golfer whose ball rests inside gets a special skill.</summary>
        SKILL = 0,

        /// <summary>A parcel in the air: a golfer whose ball flies through it gets an item.</summary>
        ITEM = 1,

        /// <summary>The place of the course skill.</summary>
        COURSESKILL = 2,
        COUNT = 3,
    }

    public enum STATE
    {
        IDLE = 0,

        /// <summary>The ball is on its way.</summary>
        CHAISE = 1,

        /// <summary>The ball has bounced elsewhere.</summary>
        BOUND = 2,
        GET = 3,
        COMPLETE = 4,
    }

    const float WAIT_TIME = 0.5f;

    float secondsOpen;

    public TYPE Type { get; private set; }

    public STATE State { get; private set; }

    public float Diameter { get; private set; }

    public float Height { get; private set; }

    public void Init(TYPE type, Vector3 point, float diameter, float height)
    {
        (Type, State, Diameter, Height) = (type, STATE.IDLE, diameter, height);
        Object.Active = true;
        Transform.Position = point;
        InitLook();
    }

    public bool Contains(Vector3 ball)
    {
        Vector3 point = Transform.Position;
        return ball.Y > point.Y - 1f && ball.Y < point.Y + Height && CUtil.GetDistXZ(ball, point) < Diameter / 2f;
    }

    /// <summary>Ignored while the box is hidden.</summary>
    public void SetState(STATE state)
    {
        if (!Object.ActiveInScene || State == state) return;
        State = state;
        if (state != STATE.GET) return;
        secondsOpen = 0f;
        SoundManager.Instance?.PlayGameSE(Type == TYPE.SKILL ? "SE_Skill_take" : "SE_Play_FieldBox_Get", 1f);
        CEffectManager.Instance?.Play(INGAMEEFFECT.IGE_BALLSHOT_PERFECTSHOT, Transform.Position);
    }

    protected override void OnLateFrame()
    {
        Animate();
        if (State != STATE.GET || (secondsOpen += Clock.Delta) < WAIT_TIME) return;
        State = STATE.COMPLETE;
        Object.Active = false;
        if (Type != TYPE.ITEM) return;
        if (CPlayerManager.CurPlayerInstance() is not { m_bMyPlayer: true }) return;
        int foundCount = Room.m_tMyPlayer.mRoundingRecords.mFieldItemGetCount;
        UIWindowManager.Instance?.InGame?.GetGameUI<UIBirdPoint>()?.SetFieldBoxCount(foundCount);
        UIWindowManager.Instance?.ShowInstancePopup("FIELD_BOX_FOUND");
        SoundManager.Instance?.PlayGameSE("SE_Play_FieldBox_Get_text", 1f);
    }
}
