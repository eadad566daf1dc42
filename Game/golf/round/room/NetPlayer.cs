using System.Numerics;
using Q4.GAME;

namespace Plumefrolic;

/// <summary>A participant with its records, party and connection, and the recorded round that it follows, if any.</summary>
public partial class NetPlayer : NetPlayerBase
{
    public NetParty? mParty;
    public RoundingRecord mRoundingRecords { get; private set; } = new();

    /// <summary>The participant's name; guests and computer players without one use the golfer's name.</summary>
    public virtual string DisplayName => Name.Length > 0 ? Name : CUtil.GetCharacterName(CharType);

    /// <summary>Whether the participant is on this player's side, in team rounds.</summary>
    public virtual bool IsAlly => true;

    public NetPlayer() { }

    public NetPlayer(JOIN_INFO info) => SetJoinInfo(info);

    public NetPlayer(JOIN_INFO info, int needDeck) => SetJoinInfo(info, needDeck);

    public ePlayerRoomState PlayerState
    {
        get;
        set
        {
            field = value;
            Changes.Mark();
        }
    }

    /// <summary>Continues a saved round. Automatic play starts only when the golfer turns it on again.</summary>
    public void ResumeRound(RoundingRecord record) => (mRoundingRecords, IsAutoPlaying) = (record, false);

    public bool IsRoomReady => PlayerState == ePlayerRoomState.READY;

    public PlayerConnectState PlayerConnectingState { get; set; } = PlayerConnectState.DISCONNECTED;

    public bool IsPlaying => PlayerConnectingState == PlayerConnectState.PLAYING;

    /// <summary>Whether another player in a shared round has lost the connection.</summary>
    public bool IsDisconnected => Room.IsShared && this != Room.m_tMyPlayer && PlayerConnectingState == PlayerConnectState.DISCONNECTED;

    /// <summary>Whether there is less time for the next stroke, because time ran out at the last one.</summary>
    public bool IsPenaltyStroke { get; set; }

    /// <summary>The seconds since the start of the turn, for a participant that follows a recording.</summary>
    public float UpdateTime { get; set; }

    public bool IsAutoPlaying
    {
        get => mRoundingRecords.IsAutoPlaying;
        set => mRoundingRecords.IsAutoPlaying = value;
    }

    public bool IsAutoPlayStartFromFirstShot
    {
        get => mRoundingRecords.m_isAutoPlayStartFromFirstShot;
        set => mRoundingRecords.m_isAutoPlayStartFromFirstShot = value;
    }

    public bool IsAutoPlayFirstClickFromHole
    {
        get => mRoundingRecords.m_isAutoPlayFirstClickFromHole;
        set => mRoundingRecords.m_isAutoPlayFirstClickFromHole = value;
    }

    public virtual Vector3 CurBallPos => mRoundingRecords.CurBallPos;

    public virtual Vector3 PreBallPos => mRoundingRecords.PreBallPos;

    Records Records => mRoundingRecords.mRecords;

    public void SetCourseSkillHole(int hole) => Records.mCourseSkillHole = hole;

    public int GetCourseSkillHole() => Records.mCourseSkillHole;

    public void AcquireCourseSkillInCurrentHole() => Records.mGetCourseSkillThisHole = true;

    public bool IsAcquiredCourseSkillInCurrentHole() => Records.mGetCourseSkillThisHole;

    public void SetFieldItemHole(eFIELD_ITEM_POS hole, Vector3 position, int maxCount) =>
        (Records.mFieldItemHole, Records.mFieldItemHolePos, Records.mFieldItemHoleMaxCount) = (hole, position, maxCount);

    public eFIELD_ITEM_POS GetFieldItemHole() => Records.mFieldItemHole;

    public Vector3 GetFieldItemHolePos() => Records.mFieldItemHolePos;

    public int GetFieldItemHoleMaxCount() => Records.mFieldItemHoleMaxCount;

    public void AcquireFieldItemInCurrentHole()
    {
        if (Records.mGetFieldItemThisHole) return;
        Records.mGetFieldItemThisHole = true;
        mRoundingRecords.IncreaseFieldItemGetCount();
    }

    public bool IsAcquiredFieldItemInCurrentHole() => Records.mGetFieldItemThisHole;

    public void SetSkillFieldEventHole(int hole, int offsetHole) =>
        (Records.mSkillFieldEventHole, Records.mSkillFieldEventOffsetHole) = (hole, offsetHole);

    public int GetSkillFieldEventHole() => Records.mSkillFieldEventHole;

    public int GetSkillFieldEventOffsetHole() => Records.mSkillFieldEventOffsetHole;

    public void GetSpecialSkill(SKILL skill, SKILL skill2, bool thishole) =>
        mRoundingRecords.AddAcquiredSpecialSkill(skill, skill2, thishole);

    public bool IsAcquiredSpecialSkillInCurrentHole() => mRoundingRecords.IsAcquiredSpecialSkillInCurrentHole;

    public SKILL GetSpecialSkillHave(int slot) =>
        slot >= 0 && slot < mRoundingRecords.mSpecialSkills.Count ? mRoundingRecords.mSpecialSkills[slot] : SKILL.COUNT;

    public int GetSpecialSkillHaveCount() => mRoundingRecords.mSpecialSkills.Count;

    public override void Clear()
    {
        UpdateTime = 0f;
        ClearReplayDataControl();
    }

    /// <summary>Closes the hole; false if there was nothing to close.</summary>
    public virtual bool MakeHoleResult()
    {
        mRoundingRecords.mSpendRecords.FlushSpendItem();
        mRoundingRecords.mSpendRecords.ClearFreeSpendItemRecord();
        return Room.m_GameRuleType != eGAME_RULE.SWITCH_MATCH && Records.HoleEnd(0f);
    }

    /// <summary>Closes the hole with the server's result.</summary>
    public virtual bool MakeHoleResult(sGAME_NOT_GAME_HOLE_RESULT._DATA msg)
    {
        byte hole = Terrain.GetHoleIndex();
        if (!MakeHoleResult() && Records.GetHoleRecord(hole) is null && Records.GetLastShotRecord() is null)
            Records.PushHoleRecord(mRoundingRecords.CreateNextShotRecord(hole, (byte)Terrain.GetParNumber()));
        if (Records.GetLastHoleRecord() is not { } last) return false;
        last.mShotCount = msg.shot;
        last.mScore = msg.score;
        last.mHoleResult = msg.holeResult;
        if (Room.Host.Judges) last.mBirdPoint = msg.birdPoint;
        return true;
    }
}
