namespace Plumefrolic;

/// <content>A few balls from the same place, of which only the distance to the pin counts.</content>
public sealed partial class MinigameManager : IShotListener
{
    public const int MINIGAME_TOTAL_SHOT_COUNT = NearPinRound.Balls;

    const float NO_RECORD = -1f;

    readonly float[] m_remainDistanceAsShotNumber = [NO_RECORD, NO_RECORD, NO_RECORD];

    public void InitRemainDistanceData() => Array.Fill(m_remainDistanceAsShotNumber, NO_RECORD);

    /// <param name="shotCount">From 1.</param>
    public void SetRemainDistanceListAsShotNumber(int shotCount, float remainDistance)
    {
        if (shotCount is >= 1 and <= MINIGAME_TOTAL_SHOT_COUNT) m_remainDistanceAsShotNumber[shotCount - 1] = remainDistance;
    }

    /// <summary>The distance to the pin after a shot of the round (from 0), in metres; -1 before it is played.</summary>
    public float GetRemainDistanceListAsShotNumber(int shotNumber) => GetScoredDistance(m_remainDistanceAsShotNumber[shotNumber]);

    public List<float> GetDistanceRecordList() => [.. m_remainDistanceAsShotNumber];

    /// <summary>The distance in millimetres, as it is scored. Less than 0 for a ball that wasn't played.</summary>
    public static int ToMillimetres(float remainDistance) => float.IsFinite(remainDistance) ? (int)(remainDistance * 1000f) : int.MinValue;

    /// <summary>Shown distances are rounded to the scored millimetres. Otherwise they could look different in other units.</summary>
    static float GetScoredDistance(float remainDistance) => remainDistance < 0f ? NO_RECORD : ToMillimetres(remainDistance) / 1000f;

    /// <summary>The total distance of all balls so far in metres, as the result will count it.</summary>
    public float TotalDistanceSoFar =>
        m_remainDistanceAsShotNumber.Select(ToMillimetres).Where(static millimetres => millimetres >= 0).Sum() / 1000f;

    /// <summary>Saved as soon as the ball is struck, so that an interrupted round has it, too.</summary>
    void IShotListener.OnShot(CPlayer golfer, ShotResult shot)
    {
        if (Room.IsNearPinGame) SetRemainDistanceListAsShotNumber(shot.StrokeCount, GetRemainingDistance(shot));
    }

    void IShotListener.OnRest(CPlayer golfer, ShotResult shot)
    {
        if (!Room.IsNearPinGame) return;
        UIWindowManager.Instance?.InGame?.GetGameUI<UIIngameShow>()
            ?.ShowMinigameUI(shot.StrokeCount, GetScoredDistance(GetRemainingDistance(shot)), ShotEndReaction.GetTextDelay(golfer, shot),
                onComplete: null);
    }

    /// <summary>For a lost ball, the distance from where it was played.</summary>
    static float GetRemainingDistance(ShotResult shot) =>
        shot.IsHoleIn ? 0f : shot.IsLost ? shot.StartDistanceToCup : shot.EndDistanceToCup;

    /// <summary>Whether all balls of the round have been played.</summary>
    public static bool IsRoundOver(ShotResult shot) => Room.IsNearPinGame && shot.StrokeCount >= MINIGAME_TOTAL_SHOT_COUNT;

    /// <summary>
    /// The skill that may be used with each ball: the one of the season or the trick; in the league, one that fits the hole.
    /// </summary>
    public SKILL GetFieldSkillByCurrentGameMode(CPlayer golfer) => Room.SingleGameMode switch
    {
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE when Terrain.GetHoleSkills() is { Count: > 0 } skills =>
            skills[golfer.GetStrokeRandom(golfer.GetHoleShotCount()).Range(0, skills.Count)],
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING => Tricks.NearPinSkill,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_MINIGAME when CurrentRoundRule is { } rule => rule.skillType,
        _ => SKILL.NONE,
    };

    /// <summary>Gives the golfer the skill for the coming ball.</summary>
    public void GiveRoundSkill(CPlayer golfer)
    {
        SKILL skill = GetFieldSkillByCurrentGameMode(golfer);
        if (skill == SKILL.NONE) return;
        golfer.GetSpecialSkill(skill, thishole: false);
    }

    /// <summary>Selects the skill for the current ball if the season requires it.</summary>
    public void SelectForcedSkill(CPlayer golfer)
    {
        SKILL skill = GetFieldSkillByCurrentGameMode(golfer);
        if (IsSkillForced(skill)) golfer.SetSkill(skill, observeshot: false);
    }
}
