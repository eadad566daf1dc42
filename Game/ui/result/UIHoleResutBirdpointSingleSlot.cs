namespace Plumefrolic;

/// <summary>One kind of good shot on the board of bird points.</summary>
public sealed class UIHoleResutBirdpointSingleSlot : Component
{
    public Q4Text nameText;
    public Q4Text countText;
    public Lettering birdpointText;

    public void SetUI(BirdPointLine line)
    {
        nameText.text = line.Name;
        countText.text = $"x{line.Count}";
        birdpointText.Content = $"{line.Points}";
    }
}
