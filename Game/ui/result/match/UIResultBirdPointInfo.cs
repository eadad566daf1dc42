using System.Globalization;

namespace Plumefrolic;

/// <summary>A row with a reason for bird points, its number and the points.</summary>
public sealed class UIResultBirdPointInfo : Component
{
    public Q4Text m_birdPointName;
    public Q4Text m_birdPointCount;
    public Lettering m_birdPointScore;

    public void Init(BirdPointLine line)
    {
        m_birdPointName.text = line.Name;
        m_birdPointCount.text = $"x{line.Count}";
        m_birdPointScore.Content = line.Points.ToString("0.##", CultureInfo.InvariantCulture);
    }
}
