namespace Plumefrolic;

/// <summary>Changes of the wind before a golfer's strokes, by special rules and luck.</summary>
public sealed class StrokeWind(CPlayer golfer)
{
    /// <summary>Gives the same wind whenever a stroke is started again. Null for the hole's own wind.</summary>
    RandomSource? windRandom;

    RandomSource WindRandom => windRandom ?? RandomSource.Shared;

    /// <summary>Draws new wind within the range of the stage, or the range that friends have chosen for their room.</summary>
    public void ChangeWindOnSpecialRule(WindChange change)
    {
        if (Terrain.mCurStage.GetDifficulty(GameEngine.m_nRoundingIndex) is not { } difficulty) return;
        (float min, float max) = Room.IsMultiFriendlyMatchGame ? RoomWind.GetRange(FriendlyMatches.MultiFriendlyMatchOption.windSpeed)
            : (difficulty.fWindSpeedMin, difficulty.fWindSpeedMax);
        double speed = change.NoWind ? 0
            : change.WindSpeed ? CUtil.GetRandomWind(min, max, change.LowWind, WindRandom)
            : Terrain.m_dDefaultWindSpeed;
        float angle = change.WindDirect ? WindRandom.Range(difficulty.fWindDirectionMin, difficulty.fWindDirectionMax)
            : Terrain.m_fCurWindAngle;
        Terrain.SetWind(speed, (int)angle);
    }

    /// <summary>Whether an ability of the golfer brings weak wind this time.</summary>
    public bool TryCalmWind() => WindRandom.Range(0f, 100f) < golfer.GetAbility(eABILITY_EFFECT.LOWWIND);

    /// <summary>Changes the wind for a stroke if a rule says so. The first stroke has the hole's own wind.</summary>
    internal void ChangeWindByRule(int stroke)
    {
        if (!golfer.IsOwnOrWatched || SpecialRules.GetSpecialRule(eSPECIAL_RULE_CATEGORY.WIND) is not { ruleInfoIndex: var units }) return;
        sGAME_NOT_GAME_HOLE_LOADING hole = Q4.GAME.SingleRoundingSave.Instance.HoleLoadingInfo;
        if (Room.IsShared || stroke <= 1) Terrain.SetWind(SpecialRules.IsCalm ? 0 : hole.envWindPower, hole.envWindDirection);
        windRandom = stroke <= 1 ? null : golfer.GetStrokeRandom(stroke);
        if (windRandom is null) return;
        ChangeWindOnSpecialRule(new WindChange
        {
            WindSpeed = units.Contains((int)SPECIAL_RULE_WIND_UNIT.INTENSITY),
            WindDirect = units.Contains((int)SPECIAL_RULE_WIND_UNIT.CHANGE),
            LowWind = TryCalmWind(),
            NoWind = units.Contains((int)SPECIAL_RULE_WIND_UNIT.NO_WIND),
        });
    }
}
