namespace Plumefrolic;

/// <summary>A golfer who can take turns with others, with the turn number.</summary>
public sealed class UI_TagSelectCharacterBtn : Component
{
    public eCHAR_TYPE m_Type;
    public Q4Text m_CharName;
    public Q4Text m_Level;
    public UI_CharacterInfoIcon m_Info;
    public Image m_CaddieIcon;
    public SceneObject m_Ring;
    public SceneObject m_Lock;

    public Action<eCHAR_TYPE>? Chosen { get; set; }

    protected override void OnStarted()
    {
        bool isOwned = Golfers.hasCharacterSlotFormal(m_Type);
        Object.Get<Q4Button>()!.Interactable = isOwned;
        m_Lock.Active = !isOwned;
        m_CharName.text = StoryCast.GetName($"{m_Type}");
        m_Level.text = isOwned ? CTextData.GetTextFormat("GOLFER_LEVEL", Golfers.GetHaveCharacterSlot(m_Type)?.level ?? 1)
            : CTextData.GetText("CADDIE_NOT_MET");
        m_Info.SetIcon(m_Type, isOwned);
        eCADDIE_TYPE caddie = isOwned ? Golfers.GetCaddieMatch(m_Type) : eCADDIE_TYPE.MAX;
        m_CaddieIcon.Object.Active = caddie < eCADDIE_TYPE.MAX;
        if (caddie < eCADDIE_TYPE.MAX) UIUtil.ChangeSprite("Icons/", $"caddie-{caddie}", m_CaddieIcon);
    }

    /// <param name="number">0 for none.</param>
    public void SetNumber(int number)
    {
        m_Ring.Active = number > 0;
        m_Info.SetNumberIcon(number);
    }

    public void OnClick() => Chosen?.Invoke(m_Type);
}
