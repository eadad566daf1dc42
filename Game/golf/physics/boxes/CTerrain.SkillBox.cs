using System.Numerics;

namespace Plumefrolic;

/// <content>The place of the hole's skill box: about a drive from the tee, where the fairway is long enough for the ball to stop.</content>
public sealed partial class CTerrain
{
    /// <summary>Lets the client choose at random.</summary>
    public const int ANY_FIELD_EVENT = 255;

    /// <summary>
    /// The distance in metres between two tests of the fairway, which must also extend this far before and behind the box.
    /// </summary>
    const float ProbeStep = 12f;

    readonly Dictionary<CPlayer, Vector3> m_sSkillFieldEventPos = [];
    int m_nSkillFieldEventSetting;
    int m_nSkillFieldEventOffsetSetting;
    int m_nSkillFieldEventHoleSave = ANY_FIELD_EVENT;
    int m_nSkillFieldEventOffsetHoleSave = ANY_FIELD_EVENT;

    /// <param name="line">0 for no box, the number of a skill line, or <see cref="ANY_FIELD_EVENT"/>.</param>
    /// <param name="offset">Metres to add to the golfer's drive.</param>
    /// <param name="savedLine">The position of the box in a saved round; <see cref="ANY_FIELD_EVENT"/> for a new hole.</param>
    public void SetSkillFieldEventSetting(int line, int offset, int savedLine = ANY_FIELD_EVENT, int savedOffset = ANY_FIELD_EVENT) =>
        (m_nSkillFieldEventSetting, m_nSkillFieldEventOffsetSetting, m_nSkillFieldEventHoleSave, m_nSkillFieldEventOffsetHoleSave) =
        (line, offset, savedLine, savedOffset);

    /// <summary>Decides whether this golfer gets a skill box, and places it.</summary>
    /// <param name="isHoleStart">Whether the hole has just begun; on later turns the box stays where it was.</param>
    public void SetSkillFieldEvent(CPlayer golfer, bool isHoleStart)
    {
        if (FieldEventConferrerManager.Instance is not { } boxes || Room.GetPlayerByVexaID(golfer.mVexaID) is not { } participant) return;
        boxes.SetActive(FieldEventConferrer.TYPE.SKILL, false);
        (int line, int offset) = ChooseSkillLine(isHoleStart);
        if (isHoleStart) m_sSkillFieldEventPos.Clear();
        if (!m_sSkillFieldEventPos.TryGetValue(golfer, out Vector3 point))
            m_sSkillFieldEventPos[golfer] = point =
                SearchFieldEventPos(golfer, SceneObject.Find("skill_line")?.Transform, Math.Max(line, 1), offset);
        if (point == Vector3.Zero) line = 0;
        if (line > 0 && !participant.IsAcquiredSpecialSkillInCurrentHole())
        {
            boxes.SetSkill(point, golfer.GetAbility(eABILITY_EFFECT.FIELDSKILLZONE) * 0.01f, GetHoleSkills());
            // that player has already opened the box
            if (!golfer.m_bMyPlayer && golfer.RestPositions.Any(ball => !boxes.IsOutsideSkillBox(ball)))
                boxes.SetActive(FieldEventConferrer.TYPE.SKILL, false);
        }
        Room.m_tMyPlayer.SetSkillFieldEventHole(line, offset);
        if (!Room.Host.RemembersRound) Q4.GAME.SingleRoundingSave.Instance.SetHoleLoadingInfoSkillBox(line, offset);
        (m_nSkillFieldEventHoleSave, m_nSkillFieldEventOffsetHoleSave) = (ANY_FIELD_EVENT, ANY_FIELD_EVENT);
    }

    /// <summary>The possible skills in a box on this hole.</summary>
    public IReadOnlyList<SKILL> GetHoleSkills() =>
        mCurHole is { } hole && mCurStage.GetFieldEventType(hole) is { skilllist.Count: > 0 } type
            ? type.skilllist : CSkillData.Instance.GetSpecialSkillList();

    /// <summary>
    /// Whether the hole can have a skill box at all: some stages, rooms and rules exclude them. Outside rooms, a setting of 0 only comes
    /// from a recording or a saved round, where chance had decided against a box.
    /// </summary>
    public bool CanHaveSkillBox => SkillBoxSettings is not null && (m_nSkillFieldEventSetting != 0 || !Room.IsShared);

    (FieldEventType Type, FieldEventPositionCount Places)? SkillBoxSettings => !Room.IsNearPinGame && !mCurStage.IsCustomStageData
        && mCurHole is { } hole && mCurStage.GetFieldEventType(hole) is { } type
        && FieldEventData.Instance.GetFieldEventPositionCount(hole.mSceneName) is { count: > 0 } positions
        && !GetHoleSkills().All(SpecialRules.IsBanFieldSkill) // the box would always be empty
        ? (type, positions) : null;

    (int Line, int Offset) ChooseSkillLine(bool isHoleStart)
    {
        int lineCount = SceneObject.Find("skill_line")?.Transform.ChildCount ?? 0;
        if (m_nSkillFieldEventSetting == 0 || lineCount == 0 || SkillBoxSettings is not var (type, positions)) return (0, 0);
        if (m_nSkillFieldEventHoleSave != ANY_FIELD_EVENT && m_nSkillFieldEventOffsetHoleSave != ANY_FIELD_EVENT)
            return (m_nSkillFieldEventHoleSave, m_nSkillFieldEventOffsetHoleSave);

        RandomSource random = RandomSource.Shared;
        RoomManager round = Room;
        bool byChance = m_nSkillFieldEventSetting == ANY_FIELD_EVENT && !round.IsShared;
        if (byChance && !isHoleStart) return (round.m_tMyPlayer.GetSkillFieldEventHole(), round.m_tMyPlayer.GetSkillFieldEventOffsetHole());
        if (byChance && random.Range(0, 100) >= type.ratepercent) return (0, 0);

        int randomLine = random.Range(1, Math.Min(lineCount, positions.count) + 1);
        int line = m_nSkillFieldEventSetting <= lineCount ? m_nSkillFieldEventSetting : type.pos >= 1 && type.pos <= lineCount ? type.pos
            : randomLine;
        int offset = random.Range(positions.min_range, positions.max_range + 1);
        bool isOffsetValid = m_nSkillFieldEventOffsetSetting >= positions.min_range
            && m_nSkillFieldEventOffsetSetting <= positions.max_range;
        return (line, isOffsetValid ? m_nSkillFieldEventOffsetSetting : offset);
    }

    /// <summary>
    /// Follows a skill line from its far end towards the tee, and returns the farthest place within the golfer's drive plus
    /// <paramref name="offset"/> metres that has fairway before and behind it. Returns the line's start if the fairway is too short
    /// everywhere, and zero if there is no such line.
    /// </summary>
    public Vector3 SearchFieldEventPos(CPlayer golfer, Transform? root, int line, int offset)
    {
        if (root is null || line > root.ChildCount || root.Child(line - 1) is not { ChildCount: > 1 } points) return Vector3.Zero;
        float reach = MathF.Max(golfer.GetClubDist(eCLUB_TYPE.CT_1W) + offset, 0f);
        for (int i = points.ChildCount - 1; i > 0; i--)
            if (FindFairwayStretch(points.Child(i - 1).Position, points.Child(i).Position, reach) is { } found)
                return GetTerrainHeightPosition(found);
        return GetTerrainHeightPosition(OrderByTeeDistance(points.Child(0).Position, points.Child(1).Position).Near);
    }

    (Vector3 Near, Vector3 Far) OrderByTeeDistance(Vector3 a, Vector3 b) =>
        BallMaths.DistanceXZ(a, m_sTShotPos) < BallMaths.DistanceXZ(b, m_sTShotPos) ? (a, b) : (b, a);

    Vector3? FindFairwayStretch(Vector3 from, Vector3 to, float reach)
    {
        (Vector3 near, Vector3 far) = OrderByTeeDistance(from, to);
        (float nearest, float farthest) = (BallMaths.DistanceXZ(near, m_sTShotPos), BallMaths.DistanceXZ(far, m_sTShotPos));
        if (reach < nearest) return null;
        Vector3 target = reach >= farthest ? far : Vector3.Lerp(near, far, (reach - nearest) / (farthest - nearest));
        float length = BallMaths.DistanceXZ(near, target);
        Vector3 forward = BallMaths.UnitXZ(far - near);
        int fairway = 0;
        for (float distance = length + ProbeStep; distance > -ProbeStep; distance -= ProbeStep)
        {
            fairway = GetTerrainGroup(GetTerrainHeightPosition(near + forward * distance)) == TERRAINGROUP.TG_FAIRWAY ? fairway + 1 : 0;
            if (fairway == 3) return near + forward * (distance + ProbeStep);
        }
        return null;
    }
}
