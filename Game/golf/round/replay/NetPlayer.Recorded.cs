using System.Numerics;
using Q4.GAME;

namespace Plumefrolic;

/// <content>A participant that follows a recorded round: the golfer's actions come back as the notices that a server would send.</content>
public partial class NetPlayer
{
    /// <summary>Null for a participant who plays live.</summary>
    public virtual ReplayDataControl? ReplayDataControlClass { get; private set; }

    public void ClearReplayDataControl() => ReplayDataControlClass = null;

    protected void StartReplay(ReplayRoundData round) => ReplayDataControlClass = new ReplayDataControl(round);

    /// <summary>Applies the food bonuses of the recording, so that the golfers are as strong as they were.</summary>
    protected void SetRecordedBuffs(List<BuffSimpleInfo>? recordedBuffs)
    {
        if (recordedBuffs is { } buffs) (buffInfos, buffCount) = ([.. buffs], (byte)buffs.Count);
    }

    /// <summary>
    /// Moves the recording to a hole. If the hole was interrupted, only its later strokes are recorded; the earlier ones still count, and
    /// end where the first recorded one starts.
    /// </summary>
    public virtual void SeekRecording(uint holeId)
    {
        if (ReplayDataControlClass is not { } replay) return;
        replay.CurrentHoleId = holeId;
        if (replay.CurrentHoleRecordData is not { } record || replay.GetShotTimeline(replay.UnrecordedStrokes) is not { } first
            || Records.GetHoleRecord(record.mHole) is not null) return;
        Vector3 ball = first.PlayerShotData.BallPosition;
        while (Records.GetShotRecordCount() < replay.UnrecordedStrokes)
        {
            ShotRecord stroke = mRoundingRecords.CreateNextShotRecord(record.mHole, record.mPar);
            stroke.CurBallPos = stroke.PreBallPos = ball;
            Records.PushShotRecord(stroke);
        }
    }

    /// <summary>
    /// The abilities that affected the ball when the next stroke was recorded. They include the team's, because an opponent's holes come
    /// from several players. Null if there is no recording.
    /// </summary>
    public IEnumerable<AbilityData>? GetRecordedAbility(eCHAR_TYPE chartype)
    {
        if (ReplayDataControlClass?.CurrentHoleReplayData is not
            {
                IsExtraTimeHole: false,
                PlayerDeckInfo.DeckInfoList: { Count: > 0 } team
            } hole) return null;
        int holeIndex = hole.HoleLoadingInfo.holeArrayIndex;
        int stroke = Records.GetHoleShotNumber() - 1;
        PLAY_DECK_INFO golfer = team[hole.GameRule switch // they took turns, but the opponent may have only one golfer
        {
            _ when ReplayDataControlClass.GetShotTimeline(stroke) is { Golfer: var index } && index >= 0 && index < team.Count => index,
            eGAME_RULE.STROKE_TAG_HOLE or eGAME_RULE.STROKE_TAG_HOLE_CUT => holeIndex % team.Count,
            eGAME_RULE.STROKE_TAG_SHOT => (holeIndex + stroke) % team.Count,
            _ => Math.Clamp(GetDeckIndex(chartype), 0, team.Count - 1),
        }];
        return GetAllAbilities(golfer).Where(static ability => !ability.IsTeamAbility()) // two cards of the same type both count
            .Concat(team.SelectMany(GetAllAbilities).Where(static ability => ability.IsTeamAbility()).Distinct());

        static IEnumerable<AbilityData> GetAllAbilities(PLAY_DECK_INFO deck) => GetAbilities(deck).Concat(CharacterStats.GetCards(deck));
    }

    /// <summary>
    /// Moves the recording to a stroke of the hole, starting at 0. The golfer now gets the skill that the previous stroke found.
    /// </summary>
    public void SetCurrentShotTimeline(int shotCount)
    {
        if (ReplayDataControlClass is not { } replay || replay.GetShotTimeline(shotCount) is var next && next == replay.CurrentShotTimeline)
            return;
        if (replay.CurrentShotAcquiredSkillType is not SKILL.NONE and var foundSkill)
            GetSpecialSkill(foundSkill, SKILL.COUNT, IsAcquiredSpecialSkillInCurrentHole()); // it may come from luck instead of a box
        replay.CurrentShotTimeline = next;
    }

    /// <summary>Repeats the next recorded action if it is due.</summary>
    public void UpdateReplayPlayActionData(int shotCount)
    {
        if (ReplayDataControlClass?.GetPlayActionData(shotCount, UpdateTime) is not { } action) return;
        Network.PushNotice(new sGAME_NOT_GAME_CONTROL_PLAY { controlPlayer = userVexaKey, gameControlPlayData = action.PlayerActionData });
    }

    /// <summary>Repeats the recorded strike if it is due.</summary>
    public void UpdateReplayShotData(int shotCount)
    {
        if (ReplayDataControlClass?.GetShotData(shotCount, UpdateTime) is not { } shot
            || CPlayerManager.GetRoomPlayerByVexaID(userVexaKey) is not { } golfer) return;
        UpdateTime = 0f;
        golfer.ReplayStrike(shot);
    }
}
