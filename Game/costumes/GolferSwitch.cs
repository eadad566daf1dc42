namespace Plumefrolic;

/// <summary>Whoever is looked at, and the way to the next one.</summary>
public sealed class GolferSwitch : Component
{
    public Image m_Face;
    public Q4Text m_Name;

    /// <summary>1 for the next one, -1 for the one before.</summary>
    public Action<int>? Turned { get; set; }

    public void Show(eCHAR_TYPE golfer)
    {
        UIUtil.ShowGolferIcon(golfer, m_Face);
        m_Name.TextKey = $"NPC_NAME_{golfer}";
    }

    public void Show(CCaddie caddie)
    {
        UIUtil.ChangeSprite("Icons/", $"caddie-{caddie.type}", m_Face);
        m_Name.TextKey = caddie.name;
    }

    public void OnClickPrevious() => Turned?.Invoke(-1);

    public void OnClickNext() => Turned?.Invoke(1);

    /// <returns>Who stands beside a golfer in the team, even if that golfer isn't in it.</returns>
    public static eCHAR_TYPE Beside(eCHAR_TYPE golfer, int way) =>
        way > 0 ? Golfers.NextCharacterSlotFormal(golfer) : Golfers.PrevCharacterSlotFormal(golfer);
}
