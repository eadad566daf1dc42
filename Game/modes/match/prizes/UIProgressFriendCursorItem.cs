namespace Plumefrolic;

/// <summary>The friends between two steps of a season's track. Holding it shows their names.</summary>
public sealed class UIProgressFriendCursorItem : Component
{
    const int MaxNames = 20;

    public Q4Text m_Count;
    public UIMiniTooltipLauncher m_Names;

    /// <param name="friends">Everybody's name and points.</param>
    /// <param name="minPoints">Lists friends with more points; null for the first step.</param>
    /// <param name="maxPoints">Lists friends with at most these points; null for the last step.</param>
    public void Show(IEnumerable<(string Name, int Points)> friends, int? minPoints, int? maxPoints)
    {
        string[] names =
            [.. friends.Where(friend => friend.Points > (minPoints ?? 0) && friend.Points <= (maxPoints ?? int.MaxValue))
                .OrderByDescending(static friend => friend.Points)
            .Select(static friend => friend.Name).Take(MaxNames)];
        Object.Active = names.Length > 0;
        m_Count.text = $"{names.Length}";
        m_Names.tooltipUpdateText = () => string.Join('\n', names);
    }
}
