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
    Action<eCHAR_TYPE>? picked;

    /// <param name="asked">The caddie that looks for a golfer.</param>
    public void SetData(CharacterSlotData shown, eCADDIE_TYPE asked, Action<eCHAR_TYPE> onPicked)
    {
        (golfer, picked, Object.Name) = (shown.mCharType, onPicked, $"Join{shown.mCharType}");
        UIUtil.ChangeSprite("Icons/", shown.icon, illust);
        m_Name.TextKey = shown.name;
        eCADDIE_TYPE match = Golfers.GetCaddieMatch(golfer);
        selectObject.Active = match == asked;
        CCaddie? friend = CCaddieData.Instance.GetCaddie(match);
        m_Friend.Active = friend is not null;
        m_Alone.Active = friend is null;
        if (friend is null) return;
        UIUtil.ChangeSprite("Icons/", friend.cardimage, caddieIllust);
        m_CaddieName.TextKey = friend.name;
    }

    public void OnClickCaddieChange() => picked?.Invoke(golfer);
}
