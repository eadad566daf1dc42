namespace Plumefrolic;

/// <summary>One hole of a row: under par in a full circle, over par in an empty square, so that colour isn't the only sign.</summary>
public sealed class UIScoreCell : Component
{
    static readonly Color Plain = Color.Parse("#12303A");

    public Q4Text m_Text;
    [Optional] public SceneObject? m_UnderPar;
    [Optional] public SceneObject? m_OverPar;

    public void Write(string text)
    {
        m_Text.text = text;
        m_UnderPar?.Active = false;
        m_OverPar?.Active = false;
    }

    /// <summary>Whether something was hit.</summary>
    public void WriteMark(bool hit)
    {
        m_Text.text = "";
        m_UnderPar?.Active = hit;
        m_OverPar?.Active = !hit;
    }

    public void WriteScore(int strokes, int score)
    {
        Write($"{strokes}");
        m_Text.Color = score < 0 ? Color.White : Plain;
        m_UnderPar?.Active = score < 0;
        m_OverPar?.Active = score > 0;
    }
}
