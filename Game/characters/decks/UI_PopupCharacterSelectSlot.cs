namespace Plumefrolic;

/// <summary>A golfer who can be chosen to play.</summary>
public sealed class UI_PopupCharacterSelectSlot : Component
{
    public Q4Text charName;
    public Image illust;
    public SceneObject selectObject;

    /// <summary>Power, control, impact, mental strength, putting.</summary>
    public Q4Text[] statText;
    public UIStatWeb radialChart;

    /// <summary>Lies over a golfer who has played already.</summary>
    public SceneObject m_Cover;

    Action<eCHAR_TYPE>? picked;

    public eCHAR_TYPE charType { get; private set; } = eCHAR_TYPE.NONE;

    /// <param name="hasPlayed">Is shown, but can't be picked.</param>
    public void SetData(eCHAR_TYPE golfer, Action<eCHAR_TYPE> onPicked, bool hasPlayed)
    {
        (charType, picked, Object.Name) = (golfer, onPicked, $"Choose{golfer}");
        CharacterSlotData? slot = Golfers.GetSlotInfo(golfer);
        charName.TextKey = slot?.name ?? "";
        UIUtil.ChangeSprite("Icons/", slot?.icon ?? "golfer", illust);
        int[] stats = Golfers.GetCharacterStat(golfer);
        for (int i = 0; i < statText.Length; i++) statText[i].text = GearWords.Points(stats[i]);
        radialChart.Show([.. stats.Select(static stat => stat / CharacterStats.Point)]);
        m_Cover.Active = hasPlayed;
    }

    public void ActiveSelect(bool active) => selectObject.Active = active;

    public void OnClickHaveCharacter()
    {
        if (m_Cover.Active) UIWindowManager.Instance?.ShowInstancePopup("CLUB_WAR_HAS_PLAYED");
        else picked?.Invoke(charType);
    }
}
