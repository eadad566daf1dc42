namespace Plumefrolic;

/// <summary>A golfer who can be chosen to play.</summary>
public sealed class UI_PopupCharacterSelectSlot : Component
{
    public Q4Text charName;
    public Image illust;
    public SceneObject selectObject;

    /// <summary>Power, control, impact, mental strength, putting.</summary>
    public Q4Text[] statText;

    Action<eCHAR_TYPE>? picked;

    public eCHAR_TYPE charType { get; private set; } = eCHAR_TYPE.NONE;

    public void SetData(eCHAR_TYPE golfer, Action<eCHAR_TYPE> onPicked)
    {
        (charType, picked, Object.Name) = (golfer, onPicked, $"Choose{golfer}");
        CharacterSlotData? slot = Golfers.GetSlotInfo(golfer);
        charName.TextKey = slot?.name ?? "";
        UIUtil.ChangeSprite("Icons/", slot?.icon ?? "golfer", illust);
        int[] stats = Golfers.GetCharacterStat(golfer);
        for (int i = 0; i < statText.Length; i++) statText[i].text = $"{stats[i] / CharacterStats.Point}";
    }

    public void ActiveSelect(bool active) => selectObject.Active = active;

    public void OnClickHaveCharacter() => picked?.Invoke(charType);
}
