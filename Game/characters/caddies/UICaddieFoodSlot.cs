namespace Plumefrolic;

/// <summary>
/// Something to eat. A touch is a bite, and a press that is held goes on feeding. The server hears of it when the player lets go.
/// </summary>
public sealed class UICaddieFoodSlot : Component, IPointerDown, IPointerUp, IPointerExit
{
    const float FirstWait = 0.5f;
    const float FOOD_GAP_TIME = 0.2f;

    public Image m_FoodIconImage;
    public Q4Text m_Name;
    public Q4Text m_Gain;
    public Q4Text m_FoodCountText;
    public SceneObject m_CountRoot;
    public SceneObject m_BuyButtonObject;
    public Q4Text m_Price;
    public FlyingBite m_Bite;

    UICaddieMeals meals;
    eCADDIE_TYPE eater;
    CaddieFoodItemData food;
    CCashShopItemData? offer;
    int left, eaten;

    /// <summary>What will be left when the server has heard of the last meal; more than anybody has while it owes no answer.</summary>
    int due = int.MaxValue;

    float untilNext;

    /// <summary>The slot shows what was eaten, not yet what the server says of it.</summary>
    bool isAnswerDue;

    bool isHeld;

    /// <summary>There was nothing to feed when the press began. A player who has fed all there is isn't asked to buy more.</summary>
    bool isRefused;

    public void SetCaddieFoodSlot(UICaddieMeals table, eCADDIE_TYPE caddie, eCADDIE_FOOD kind)
    {
        (meals, eater, isAnswerDue) = (table, caddie, due < int.MaxValue);
        food = Items.GetCaddieFoodItemData(kind)!;
        offer = CCashShop.Instance.GetShopItemFromRewardTableId(food.m_ID);
        UIUtil.ChangeSprite("Icons/", food.m_iconName, m_FoodIconImage);
        m_Name.TextKey = food.m_itemName;
        m_Gain.text = $"+{food.exp}";
        m_Price.text = offer is null ? "" : CUtil.GetMoneyCommaString((long)offer.m_itemCost);
        left = Math.Min(Bag.GetHaveCaddieFoodCount(kind) - eaten, due); // news may come while the player feeds
        ShowCount();
    }

    void ShowCount()
    {
        m_CountRoot.Active = left > 0;
        m_FoodCountText.text = $"{left:N0}";
        m_BuyButtonObject.Active = offer is not null && CCashShop.Instance.GetLeft(offer) > 0;
        m_FoodIconImage.Color = Color.White.WithAlpha(left > 0 ? 1f : 0.5f);
    }

    /// <summary>The caddie has eaten something of which the server hasn't said yet what it was good for.</summary>
    public bool IsMealUnderWay => eaten > 0 || due < int.MaxValue;

    public bool IsFoodAvailable => left > 0 && meals.IsHungry;

    public void OnPointerDown(PointerEvent pointer)
    {
        isRefused = !isAnswerDue && !IsFoodAvailable;
        if (isAnswerDue || isRefused) return;
        (isHeld, untilNext) = (true, FirstWait);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (isHeld && eaten == 0 && pointer.Clickable) Eat();
        else if (isRefused && pointer.Clickable) Refuse();
        LetGo();
    }

    /// <summary>Sliding off it before letting go calls the press off.</summary>
    public void OnPointerExit(PointerEvent pointer)
    {
        isRefused = false;
        LetGo();
    }

    protected override void OnFrame()
    {
        if (!isHeld || (untilNext -= Clock.Delta) > 0f) return;
        untilNext += FOOD_GAP_TIME;
        if (IsFoodAvailable) Eat();
        else LetGo();
    }

    /// <summary>What was fed before the player looked away stays fed.</summary>
    protected override void OnDisabled() => LetGo();

    void Eat()
    {
        (left, eaten) = (left - 1, eaten + 1);
        ShowCount();
        SoundManager.Instance?.PlayGameSE("SE_UI_Button_Ok", 1f);
        int exp = food.exp;
        meals.StartFood(exp);
        m_Bite.Fly(m_FoodIconImage.Sprite, meals.m_CaddieDummy.Position, () => meals.ArriveFood(exp));
    }

    void Refuse()
    {
        if (!meals.IsHungry) UIWindowManager.Instance?.ShowInstancePopup("CADDIE_FULL");
        else if (left == 0) OnClickBuy();
    }

    public void OnClickBuy()
    {
        if (offer is not null) UIWindowManager.Instance?.AskToBuy(offer);
    }

    void LetGo()
    {
        isHeld = false;
        int meal = eaten;
        eaten = 0;
        if (meal == 0 || Bag.GetHaveCaddieFood(food.m_FoodType) is not { } owned) return;
        (due, isAnswerDue) = (left, true);
        Network.GAME_REQ_CADDIE_LEVEL_UP(eater, Bag.GetServerUniqueId(owned.server_idx), meal).Await(EndMeal, EndMeal);
    }

    /// <summary>What was shown before the server's word may have been wrong.</summary>
    void EndMeal()
    {
        due = int.MaxValue;
        Changes.Mark();
    }
}
