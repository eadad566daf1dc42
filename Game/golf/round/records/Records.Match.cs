namespace Q4.GAME;

public sealed partial class Records
{
    /// <summary>False between a stroke and the ball's rest in a one-to-one match, because the stroke doesn't count yet.</summary>
    public bool IsSingleMatchShotCountCorrection { get; set; } = true;

    /// <summary>Results must arrive in the order of the holes; a repeated one, or one after a gap, is ignored.</summary>
    public void AddSingleMatchHoleResult(int holeIndex, eRESULT result)
    {
        if (holeIndex == m_singleMatchHoleResult.Count + 1) m_singleMatchHoleResult.Add(result);
    }

    /// <summary>Whether the winner of a hole has been decided. A holed ball may have to wait for the other one.</summary>
    public bool HasSingleMatchHoleResult(int holeIndex) => holeIndex <= m_singleMatchHoleResult.Count;

    public eRESULT GetSingleMatchHoleResult(int holeIndex)
    {
        byte index = (byte)(holeIndex - 1);
        return index < m_singleMatchHoleResult.Count ? m_singleMatchHoleResult[index] : eRESULT.LOSE;
    }

    public eRESULT GetSingleMatchLastHoleResult() => m_singleMatchHoleResult.Count > 0 ? m_singleMatchHoleResult[^1] : eRESULT.LOSE;

    /// <summary>Won holes minus lost ones.</summary>
    public int SingleMatchLead =>
        m_singleMatchHoleResult.Sum(static result => result switch { eRESULT.WINNER => 1, eRESULT.LOSE => -1, _ => 0 });

    public eRESULT GetSingleMatchRoundResult() => SingleMatchLead switch { > 0 => eRESULT.WINNER, 0 => eRESULT.DRAW, _ => eRESULT.LOSE };
}
