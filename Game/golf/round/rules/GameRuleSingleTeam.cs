using Q4.GAME;

namespace Plumefrolic;

/// <summary>Stroke play of two sides, the player's and the computer's. The lower sum wins a hole, and more holes win the round.</summary>
public sealed class GameRuleSingleTeam : GameRuleSingleShort
{
    /// <summary>Whether the remaining holes can no longer change the winner.</summary>
    public bool IsCalledGame => IsDecided(GetWinningPoint(), Terrain.mCurStage.HoleCount - Terrain.GetHoleIndex());

    public override bool EndsRoundEarly => IsCalledGame;

    /// <param name="holesLeft">The number of remaining holes.</param>
    public static bool IsDecided((int Ally, int Enemy) points, int holesLeft) => Math.Abs(points.Ally - points.Enemy) > holesLeft;

    public (int Ally, int Enemy) GetWinningPoint() => CountHoles([.. Room.Players.Select(static player =>
        (player.mRoundingRecords.mRecords, player is not NetAIPlayer { m_eTeamType: not NetAIPlayer.NPC_TEAM_TYPE.ALLY }))]);

    /// <summary>
    /// The holes that each side has won. On equal strokes bird points decide; if those are equal, too, neither side wins the hole.
    /// </summary>
    public static (int Ally, int Enemy) CountHoles(IReadOnlyList<(Records Round, bool IsAlly)> golfers)
    {
        (int ally, int enemy) = (0, 0);
        for (byte hole = 1; SumSide(golfers, hole, allies: true) is { } own && SumSide(golfers, hole, allies: false) is { } theirs; hole++)
        {
            int lead = theirs.Score != own.Score ? theirs.Score - own.Score : own.BirdPoint.CompareTo(theirs.BirdPoint);
            if (lead > 0) ally++;
            else if (lead < 0) enemy++;
        }
        return (ally, enemy);
    }

    /// <summary>A side's result on a hole; null until one of its golfers has finished it.</summary>
    static (int Score, float BirdPoint)? SumSide(IReadOnlyList<(Records Round, bool IsAlly)> golfers, byte hole, bool allies)
    {
        (int Score, float BirdPoint)? sum = null;
        foreach ((Records round, bool isAlly) in golfers)
            if (isAlly == allies && round.GetHoleRecord(hole) is { } record)
                sum = ((sum?.Score ?? 0) + record.mScore, (sum?.BirdPoint ?? 0f) + record.mBirdPoint);
        return sum;
    }

    public override sGAME_NOT_GAME_RESULT MakeGameResult()
    {
        (int ally, int enemy) = GetWinningPoint();
        return new sGAME_NOT_GAME_RESULT { gameResult = ally > enemy ? eRESULT.WINNER : ally < enemy ? eRESULT.LOSE : eRESULT.DRAW };
    }
}
