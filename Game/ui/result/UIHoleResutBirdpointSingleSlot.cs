namespace Plumefrolic;

/// <summary>One kind of good shot on the board of bird points.</summary>
public sealed class UIHoleResutBirdpointSingleSlot : Component
{
    public Q4Text nameText;
    public Q4Text countText;
    public Lettering birdpointText;

    public void SetUI(string nameKey, int count, float points)
    {
        nameText.TextKey = nameKey;
        countText.text = $"x{count}";
        birdpointText.Content = $"{points}";
    }
}
