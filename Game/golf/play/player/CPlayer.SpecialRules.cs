namespace Plumefrolic;

/// <content>What special rules and luck do to the own golfer's turns: wind, presents, and shots of one shape only.</content>
public partial class CPlayer
{
    /// <summary>Draws the wind.</summary>
    RandomSource? windLuck;

    RandomSource WindLuck => windLuck ?? RandomSource.Shared;

    /// <summary>
    /// Draws the same for a stroke as often as it begins, whenever the round was left. Where several play, so do all their games, or they would see its ball
    /// fly elsewhere.
    /// </summary>
    public RandomSource LuckOfStroke(int stroke)
    {
        sGAME_NOT_GAME_HOLE_LOADING hole = Q4.GAME.SingleRoundingSave.Instance.HoleLoadingInfo;
        ulong drawn = (ulong)(hole.envWindPower * 10) * 360 + (ulong)hole.envWindDirection; // the next round's strokes have other luck
        return new RandomSource(((ulong)mVexaID << 24) + drawn * 100 + (ulong)stroke);
    }

    /// <summary>Draws the hole's wind anew, within what the stage has there, or what friends have chosen for their room.</summary>
    /// <param name="lowwind">Takes the speed from the lower half.</param>
    public void ChangeWindOnSpecialRule(bool windSpeed, bool windDirect, bool lowwind, bool noWind)
    {
        if (Terrain.mCurStage.GetDifficulty(Engine.m_nRoundingIndex) is not { } usual) return;
        (float least, float most) = Room.IsMultiFriendlyMatchGame ? RoomWind.RangeOf(Friendly.MultiFriendlyMatchOption.windSpeed)
            : (usual.fWindSpeedMin, usual.fWindSpeedMax);
        double speed = noWind ? 0
            : windSpeed ? CUtil.GetRandomWind(least, most, lowwind, WindLuck)
            : Terrain.m_dDefaultWindSpeed;
        float angle = windDirect ? WindLuck.Range(usual.fWindDirectionMin, usual.fWindDirectionMax) : Terrain.m_fCurWindAngle;
        Terrain.SetWind(speed, (int)angle);
    }

    /// <summary>Whoever looks on sees what a room's rules do to the golfer that he watches.</summary>
    bool IsOwnOrWatched => m_bMyPlayer || m_bMain && Room.IsMultiGame;

    /// <summary>Some golfers bring calm weather along.</summary>
    public bool TryLuckWithWind() => WindLuck.Range(0f, 100f) < GetAbility(eABILITY_EFFECT.LOWWIND);

    /// <summary>The wind may change with every stroke. The first one has that of the hole.</summary>
    void ChangeWindByRule(int stroke)
    {
        if (!IsOwnOrWatched || SpecialRules.GetSpecialRule(eSPECIAL_RULE_CATEGORY.WIND) is not { ruleInfoIndex: var units }) return;
        if (Room.IsMultiGame)
        {
            sGAME_NOT_GAME_HOLE_LOADING hole = Q4.GAME.SingleRoundingSave.Instance.HoleLoadingInfo;
            Terrain.SetWind(SpecialRules.IsCalm ? 0 : hole.envWindPower, hole.envWindDirection);
            if (stroke <= 1) return;
        }
        windLuck = LuckOfStroke(stroke);
        ChangeWindOnSpecialRule(units.Contains((int)SPECIAL_RULE_WIND_UNIT.INTENSITY), units.Contains((int)SPECIAL_RULE_WIND_UNIT.CHANGE),
            TryLuckWithWind(), units.Contains((int)SPECIAL_RULE_WIND_UNIT.NO_WIND));
    }

    /// <summary>Special skills may come as a present: with the hole, or with every stroke that isn't a putt.</summary>
    internal void TakeSkillByRule(bool holeBegins)
    {
        if (!m_bMyPlayer || SpecialRules.GetSpecialRule(eSPECIAL_RULE_CATEGORY.GET) is not { ruleInfoIndex: { Count: > 0 } skills } rule) return;
        if (!holeBegins && (rule.timing != eSPECIAL_RULE_TIMING.SHOT || IsPutting())) return;
        if (Found.HasRoomForSkill) GetSpecialSkill((SKILL)skills[Found.LuckOfGifts.Range(0, skills.Count)], thishole: false);
    }

    /// <summary>
    /// The round may allow nothing but some shapes of shots. Where the lie allows none of them, or the way is shorter than their shortest
    /// club goes, the shot is played as usual.
    /// </summary>
    void ShapeByRule()
    {
        if (!IsOwnOrWatched || SpecialRules.GetSpecialRule(eSPECIAL_RULE_CATEGORY.ONLY_ACTIVITY) is not { } only || GetAbility(eABILITY_EFFECT.NORMALSHOTENABLE) > 0f) return;
        foreach (int shape in only.ruleInfoIndex)
        {
            if (!HasClubFor((SKILL)shape, SKILL.COUNT) || m_eClubType > CSkillData.Instance.GetSkill((SKILL)shape)!.m_eAvailableLastClub) continue;
            Take(Address with { Shape = (SKILL)shape, IsShapeForced = true });
            return;
        }
    }
}
