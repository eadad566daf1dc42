namespace Plumefrolic;

/// <summary>Gives back all of a caddie's points, which can then be distributed again.</summary>
public sealed class UICaddieStatResetPopup : CaddieResetPopup
{
    public Q4Text m_Loss;

    protected override Price Cost => new(Caddie.stat_reset_in_type, 0, Caddie.stat_reset_in_ncount);

    protected override string Title => CTextData.GetText("CADDIE_STAT_RESET");

    protected override void ShowLoss() =>
        m_Loss.text = CTextData.GetTextFormat("CADDIE_STAT_RESET_LOSS", Info.abt.Sum(static points => points), CaddieName);

    protected override SentRequest SendReset() => Network.GAME_REQ_CADDIE_STAT_RESET(Caddie.type);
}
