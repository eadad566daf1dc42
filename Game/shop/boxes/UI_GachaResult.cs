using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Boxes open, and what was in them lies face down until it is turned over. It is only a play: everything has been received before it
/// begins, and a touch beside the cards always goes on faster.
/// </summary>
public sealed class UI_GachaResult : UIPopupBase
{
    const int InRow = 6;
    const float BetweenCards = 0.07f;
    const float LidFlies = 0.3f;
    const float OnlyCardScale = 2.05f;

    static readonly Vector2 Cell = new(130f, 182f);

    /// <summary>The light behind a box tells what the best prize in it is.</summary>
    static readonly string[] Lights = ["mint", "mint", "sky", "plum", "sun", "coral"];

    public SceneObject m_Closed;
    public Image m_BoxImage;
    public ClipPlayer m_openingBgAni;
    public Image[] m_Light;
    public UIRect m_RewardResultRoot;
    public SceneObject m_HintPlate;
    public Q4Text m_Hint;
    public SceneObject m_OpenAllBtn;
    public SceneObject m_OKBtn;
    public UI_GachaBoxButton m_BuyAgainBtn;
    public SceneObject m_PointRow;
    public Q4Text m_Point;

    /// <summary>A legend has the whole screen for a moment.</summary>
    public SceneObject m_Legend;
    public UI_RewardItem m_LegendCard;
    public SceneObject[] m_LegendStars;

    readonly List<UI_GachaItemAniHelper> cards = [];
    BoxPrizes prizes;

    protected override void OnCreated()
    {
        base.OnCreated();
        EnableBackgroundClose = false;
    }

    public override void OnExit()
    {
        base.OnExit();
        ChatManager.Instance.TellOfPrizes(prizes.Items, prizes.Again?.m_itemTab ?? eITEM_TAB.NONE);
        LateNews.TellOffers();
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        prizes = metadata!.Get<BoxPrizes>("prizes")!;
        StopAllRoutines();
        UIUtil.ShowPicture(prizes.Picture, m_BoxImage);
        Color light = Template.Parts.Colors[Lights[Math.Clamp(prizes.Items.Max(static item => item.itemRank), (byte)1, (byte)Lights.Length) - 1]];
        foreach (Image part in m_Light) part.Color = light.WithAlpha(part.Color.A);
        cards.Clear();
        cards.AddRange(UIUtil.ResizeChildren<UI_GachaItemAniHelper>(m_RewardResultRoot, prizes.Items.Count)[..prizes.Items.Count]);
        m_RewardResultRoot.Object.Active = m_OKBtn.Active = m_BuyAgainBtn.Object.Active = m_OpenAllBtn.Active = m_PointRow.Active = m_Legend.Active = false;
        m_Closed.Active = true;
        m_openingBgAni.Play("BOX_WAIT");
        Say("BOX_TAP_TO_OPEN");
        SoundManager.Instance?.PlayGameSE("SE_shop_buddybox", 1f);
    }

    void Say([TextKey] string key)
    {
        m_HintPlate.Active = key != "";
        m_Hint.TextKey = key;
    }

    /// <summary>A touch anywhere: the next step, whichever it is.</summary>
    public void OnClickNext()
    {
        if (m_Legend.Active) m_Legend.Active = false;
        else if (m_Closed.Active) StartRoutine(OpenBox());
        else if (cards.Find(static card => card is { IsOpen: false, IsLegend: false }) is not null) OnClickOpenAll();
        else if (cards.Find(static card => !card.IsOpen) is { } legend) Touch(legend);
    }

    IEnumerator OpenBox()
    {
        m_openingBgAni.Play("BOX_OPEN");
        SoundManager.Instance?.PlayGameSE("SE_shop_buddybox_card01", 1f);
        Say("");
        yield return Wait.Seconds(LidFlies);
        m_Closed.Active = false;
        m_RewardResultRoot.Object.Active = true;
        LayOut();
        if (cards.Count == 1) Touch(cards[0]);
        else
        {
            m_OpenAllBtn.Active = true;
            Say("BOX_TAP_CARDS");
        }
    }

    /// <summary>Rows of six around the middle. The more there are, the smaller they lie.</summary>
    void LayOut()
    {
        int inRow = Math.Max(InRow, (int)MathF.Ceiling(MathF.Sqrt(cards.Count * 2f))), rows = (cards.Count + inRow - 1) / inRow;
        float scale = cards.Count == 1 ? OnlyCardScale : (float)InRow / inRow;
        for (int i = 0; i < cards.Count; i++)
        {
            int row = i / inRow, count = row < rows - 1 ? inRow : cards.Count - row * inRow;
            cards[i].Touched = Touch;
            cards[i].SetUI(prizes.Items[i]);
            cards[i].Transform.LocalScale = Vector3.One * scale;
            cards[i].Transform.LocalPosition = new Vector3(new Vector2(i % inRow - (count - 1) / 2f, (rows - 1) / 2f - row) * Cell * scale, 0f);
        }
    }

    void Touch(UI_GachaItemAniHelper card)
    {
        if (card.IsOpen) return;
        card.ForceOpen();
        SoundManager.Instance?.PlayGameSE(card.IsLegend ? "SE_shop_buddybox_card05" : "SE_shop_buddybox_card02", 1f);
        if (card.IsLegend) ShowLegend(card.m_Face.ServerInfo!);
        CheckEnd();
    }

    void ShowLegend(ITEM_INFO item)
    {
        m_Legend.Active = true;
        m_LegendCard.SetReward(item);
        UIUtil.ShowFirst(m_LegendStars, item.itemRank);
    }

    /// <summary>Everything but legends.</summary>
    public void OnClickOpenAll()
    {
        m_OpenAllBtn.Active = false;
        SoundManager.Instance?.PlayGameSE("SE_shop_buddybox_card02", 1f);
        StartRoutine(OpenAll());
    }

    IEnumerator OpenAll()
    {
        foreach (UI_GachaItemAniHelper card in cards)
        {
            if (card.IsOpen || card.IsLegend) continue;
            card.ForceOpen();
            CheckEnd();
            yield return Wait.Seconds(BetweenCards);
        }
    }

    void CheckEnd()
    {
        if (cards.Exists(static card => card is { IsOpen: false, IsLegend: false })) return;
        m_OpenAllBtn.Active = false;
        Say(cards.TrueForAll(static card => card.IsOpen) ? "" : "BOX_TAP_GOLDEN");
        if (m_HintPlate.Active || m_OKBtn.Active) return;
        m_OKBtn.Active = true;
        CAccountLevelData.Instance.AccountInfo.CheckMileageEffect(m_RewardResultRoot);
        m_PointRow.Active = prizes.Again?.m_itemTab is eITEM_TAB.BOX_PREMIUM or eITEM_TAB.BOX_COSTUME;
        m_Point.text = CTextData.GetTextFormat("BOX_STAMPS_GAINED", prizes.Again?.m_rewardCount ?? 0, CGacha.Instance.Card.gachaPoint);
        m_BuyAgainBtn.continueBuy = true;
        m_BuyAgainBtn.SetUIItemData(prizes.Again is { } again && CCashShop.Instance.GetLeft(again) > 0 && !InventoryManager.Instance.IsFullGearInventory((int)again.m_rewardCount)
            ? again : null);
    }

    /// <summary>The way back turns everything over at once, legends too; only then it leads out.</summary>
    public override void OnClose()
    {
        if (m_OKBtn.Active)
        {
            base.OnClose();
            return;
        }
        StopAllRoutines();
        if (!m_RewardResultRoot.Object.Active)
        {
            m_Closed.Active = false;
            m_RewardResultRoot.Object.Active = true;
            LayOut();
        }
        m_Legend.Active = false;
        foreach (UI_GachaItemAniHelper card in cards) card.ForceOpen();
        CheckEnd();
    }
}

static class GachaResultWindows
{
    public static UIPopupBase? ShowGachaResult(this UIWindowManager windows, BoxPrizes prizes) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopupGachaBoxResult", new Metadata { { "prizes", prizes } });
}
