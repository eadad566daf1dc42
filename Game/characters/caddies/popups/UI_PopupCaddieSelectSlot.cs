namespace Plumefrolic;

/// <summary>A golfer with the caddie that walks with it now.</summary>
public sealed class UI_PopupCaddieSelectSlot : Component
{
    public Image illust;
    public Q4Text m_Name;
    public SceneObject selectObject;
    public SceneObject m_Friend;
    public Image caddieIllust;
    public Q4Text m_CaddieName;
    public SceneObject m_Alone;

    eCHAR_TYPE golfer;
    Action<eCHAR_TYPE>? pickCallback;

    /// <param name="caddieToMatch">The caddie that looks for a golfer.</param>
    public void SetData(CharacterSlotData shownGolfer, eCADDIE_TYPE caddieToMatch, Action<eCHAR_TYPE> onPicked)
    {
        (golfer, pickCallback, Object.Name) = (shownGolfer.mCharType, onPicked, $"Join{shownGolfer.mCharType}");
        UIUtil.ChangeSprite("Icons/", shownGolfer.icon, illust);
        m_Name.TextKey = shownGolfer.name;
        eCADDIE_TYPE currentCaddie = Golfers.GetCaddieMatch(golfer);
        selectObject.Active = currentCaddie == caddieToMatch;
        CCaddie? currentCaddieData = CCaddieData.Instance.GetCaddie(currentCaddie);
        m_Friend.Active = currentCaddieData is not null;
        m_Alone.Active = currentCaddieData is null;
        if (currentCaddieData is null) return;
        UIUtil.ChangeSprite("Icons/", currentCaddieData.cardimage, caddieIllust);
        m_CaddieName.TextKey = currentCaddieData.name;
    }

    public void OnClickCaddieChange() => pickCallback?.Invoke(golfer);
}
