namespace Plumefrolic;

/// <summary>The line between those who play the finals and the others.</summary>
public sealed class UISingleCutLine : InfinityCell<object>
{
    public Q4Text m_Text;

    protected override void Show(object last) => m_Text.text = CTextData.GetTextFormat("LEAGUE_CUT_LINE", last);
}
