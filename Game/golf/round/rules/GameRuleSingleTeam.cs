namespace Plumefrolic;

/// <summary>Stroke play of two sides, the player's and the computer's. The lower sum wins a hole, and more holes win the round.</summary>
public sealed class GameRuleSingleTeam : GameRuleSingleShort
{
    /// <summary>The last holes can't turn the round any more.</summary>
    public bool IsCalledGame
    {
        get
        {
            (int ally, int enemy) = GetWinningPoint();
            return Math.Abs(ally - enemy) > CTerrain.Instance.mCurStage.HoleCount - CTerrain.Instance.GetHoleIndex();
        }
    }

    public override bool EndsRoundEarly => IsCalledGame;

    /// <summary>The holes that each side has won. On equal strokes bird points decide; a hole that is level in both is nobody's.</summary>
    public (int Ally, int Enemy) GetWinningPoint()
    {
        (int ally, int enemy) = (0, 0);
        for (byte hole = 1; SumOf(hole, allies: true) is { } own && SumOf(hole, allies: false) is { } theirs; hole++)
        {
            int lead = theirs.Score != own.Score ? theirs.Score - own.Score : own.BirdPoint.CompareTo(theirs.BirdPoint);
            if (lead > 0) ally++;
            else if (lead < 0) enemy++;
        }
        return (ally, enemy);
    }

    /// <summary>What a side has made of a hole; nothing before one of its golfers has finished it.</summary>
    static (int Score, float BirdPoint)? SumOf(byte hole, bool allies)
    {
        (int Score, float BirdPoint)? sum = null;
        foreach (NetPlayer player in Room.Players)
        {
            bool ally = player is not NetAIPlayer { m_eTeamType: not NetAIPlayer.NPC_TEAM_TYPE.ALLY };
            if (ally != allies || player.mRoundingRecords.mRecords.GetHoleRecord(hole) is not { } record) continue;
            sum = ((sum?.Score ?? 0) + record.mScore, (sum?.BirdPoint ?? 0f) + record.BirdPoint);
        }
        return sum;
    }

    public override sGAME_NOT_GAME_RESULT MakeGameResult()
    {
        (int ally, int enemy) = GetWinningPoint();
        return new sGAME_NOT_GAME_RESULT { gameResult = ally > enemy ? eRESULT.WINNER : ally < enemy ? eRESULT.LOSE : eRESULT.DRAW };
    }
}
