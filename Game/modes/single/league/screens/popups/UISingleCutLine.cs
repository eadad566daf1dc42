namespace Plumefrolic;

/// <summary>The line between those who play on and the others.</summary>
public sealed class UISingleCutLine : InfinityCell<string>
{
    public Q4Text m_Text;

    protected override void Show(string line) => m_Text.text = line;
}
