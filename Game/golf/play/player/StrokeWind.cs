namespace Plumefrolic;

/// <summary>What special rules and luck do to the wind of a golfer's strokes.</summary>
public sealed class StrokeWind(CPlayer golfer)
{
    static CEngine Engine => CEngine.Instance!;
    static CTerrain Terrain => CTerrain.Instance;

    /// <summary>Draws the same wind as often as the stroke begins. The hole's own needs none.</summary>
    RandomSource? windLuck;

    RandomSource WindLuck => windLuck ?? RandomSource.Shared;

    /// <summary>Draws the hole's wind anew, within what the stage has there, or what friends have chosen for their room.</summary>
    public void ChangeWindOnSpecialRule(WindChange change)
    {
        if (Terrain.mCurStage.GetDifficulty(Engine.m_nRoundingIndex) is not { } usual) return;
        (float least, float most) = Room.IsMultiFriendlyMatchGame ? RoomWind.RangeOf(Friendly.MultiFriendlyMatchOption.windSpeed)
            : (usual.fWindSpeedMin, usual.fWindSpeedMax);
        double speed = change.NoWind ? 0
            : change.WindSpeed ? CUtil.GetRandomWind(least, most, change.LowWind, WindLuck)
            : Terrain.m_dDefaultWindSpeed;
        float angle = change.WindDirect ? WindLuck.Range(usual.fWindDirectionMin, usual.fWindDirectionMax) : Terrain.m_fCurWindAngle;
        Terrain.SetWind(speed, (int)angle);
    }

    /// <summary>Some golfers bring calm weather along.</summary>
    public bool TryLuckWithWind() => WindLuck.Range(0f, 100f) < golfer.GetAbility(eABILITY_EFFECT.LOWWIND);

    /// <summary>The wind may change with every stroke. The first one has that of the hole.</summary>
    internal void ChangeWindByRule(int stroke)
    {
        if (!golfer.IsOwnOrWatched || SpecialRules.GetSpecialRule(eSPECIAL_RULE_CATEGORY.WIND) is not { ruleInfoIndex: var units }) return;
        sGAME_NOT_GAME_HOLE_LOADING hole = Q4.GAME.SingleRoundingSave.Instance.HoleLoadingInfo;
        if (Room.IsShared || stroke <= 1) Terrain.SetWind(SpecialRules.IsCalm ? 0 : hole.envWindPower, hole.envWindDirection);
        windLuck = stroke <= 1 ? null : golfer.LuckOfStroke(stroke);
        if (windLuck is null) return;
        ChangeWindOnSpecialRule(new WindChange
        {
            WindSpeed = units.Contains((int)SPECIAL_RULE_WIND_UNIT.INTENSITY),
            WindDirect = units.Contains((int)SPECIAL_RULE_WIND_UNIT.CHANGE),
            LowWind = TryLuckWithWind(),
            NoWind = units.Contains((int)SPECIAL_RULE_WIND_UNIT.NO_WIND),
        });
    }
}
