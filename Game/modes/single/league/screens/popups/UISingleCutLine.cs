namespace Plumefrolic;

/// <summary>The line below the last player who stays in the competition.</summary>
public sealed class UISingleCutLine : InfinityCell<string>
{
    public Q4Text m_Text;

    protected override void Show(string line) => m_Text.text = line;
}
