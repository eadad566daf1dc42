namespace Plumefrolic;

/// <summary>Describes a caddie that the player doesn't have yet, and how to get it.</summary>
public sealed class UICaddieMeeting : UICaddiePanel
{
    static readonly Color UnaffordableColor = Color.Parse("#DF4526");
    static readonly Color AffordableColor = Color.Parse("#12303A");

    public Q4Text m_Name;
    public Q4Text m_GoodAt;
    public Q4Text mInfoDescription;
    public Q4Text m_HelpsWith;
    public Q4Text mInfoMaxLevel;
    public SceneObject mGuideRoot;
    public Q4Text mGuideDesc;
    public SceneObject mGuideShortcutButton;
    public SceneObject mBuyButton;
    public Q4Text mBuyPrice1;

    public override void Show(CCaddie caddie, CADDIE_INFO? ownedCaddie)
    {
        m_Name.TextKey = caddie.name;
        m_GoodAt.TextKey = caddie.simpleDesc;
        mInfoDescription.TextKey = caddie.desc;
        m_HelpsWith.text = string.Join(", ",
            new[] { caddie.stat_1, caddie.stat_2 }.Select(static stat => CTextData.GetText(CharacterStats.GetNameKey(stat))));
        mInfoMaxLevel.text = CTextData.GetTextFormat("GOLFER_LEVEL", caddie.max_lv);
        bool isForSale = caddie.priceCash > 0;
        mBuyButton.Active = isForSale;
        mGuideRoot.Active = !isForSale;
        mGuideShortcutButton.Active = caddie.menuMode is not (eMENU_MODE.DEFAULT or eMENU_MODE.CADDIE);
        mGuideDesc.TextKey = caddie.getDesc;
        mBuyPrice1.text = $"{caddie.priceCash}";
        mBuyPrice1.Color = caddie.InvitationPrice.IsAffordable ? AffordableColor : UnaffordableColor;
    }
}
