using System.Globalization;

namespace Plumefrolic;

/// <summary>Compares another player's figures with the player's own.</summary>
public sealed class UI_ProfileComparison : Component
{
    public Q4Text[] m_Compare;
    public Color m_Better, m_Worse, m_Equal;

    /// <param name="gains">By how much the player's own figures are better, in the order of the page; null where there is nothing to
    /// compare.</param>
    /// <param name="formats">The number format of each figure, which matches the one above or beside it.</param>
    public void Show(IReadOnlyList<float?> gains, IReadOnlyList<string> formats)
    {
        for (int i = 0; i < m_Compare.Length; i++)
        {
            m_Compare[i].Object.Active = gains[i] is not null;
            if (gains[i] is not { } gain) continue;
            string difference = Math.Abs(gain).ToString(formats[i], CultureInfo.CurrentCulture);
            bool isEqual = difference.All(static letter => letter is not (>= '1' and <= '9'));
            m_Compare[i].text = isEqual ? "=" : gain > 0f ? $"▲ {difference}" : $"▼ {difference}";
            m_Compare[i].Color = isEqual ? m_Equal : gain > 0f ? m_Better : m_Worse;
        }
    }

    /// <returns>The differences in the player's favour; all null in the player's own profile.</returns>
    public static float?[] GetGains(ProfileView view, IEnumerable<float?> ownValues, IEnumerable<float?> otherValues) =>
        [.. ownValues.Zip(otherValues, (mine, theirs) => view.IsOwn ? null : mine - theirs)];
}
