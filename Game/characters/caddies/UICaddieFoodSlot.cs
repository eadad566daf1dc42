namespace Plumefrolic;

/// <summary>
/// A food button. A touch gives one bite, and holding it down continues feeding. The server is told when the player lets go.
/// </summary>
public sealed class UICaddieFoodSlot : Component, IPointerDown, IPointerUp, IPointerExit
{
    const float FirstRepeatDelay = 0.5f;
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

    /// <summary>How much will be left after the last meal is confirmed; the maximum value if no answer is pending.</summary>
    int due = int.MaxValue;

    float timeToNextMeal;

    /// <summary>Whether the button shows a result that the server hasn't confirmed yet.</summary>
    bool isAnswerDue;

    bool isHeld;

    /// <summary>Whether there was no food when the press began. Players who have just used up all food aren't asked to buy more.</summary>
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
        left = Math.Min(Bag.GetHaveCaddieFoodCount(kind) - eaten, due); // updates may arrive while the player feeds the caddie
        ShowCount();
    }

    void ShowCount()
    {
        m_CountRoot.Active = left > 0;
        m_FoodCountText.text = $"{left:N0}";
        m_BuyButtonObject.Active = offer is not null && CCashShop.Instance.GetRemainingPurchases(offer) > 0;
        m_FoodIconImage.Color = Color.White.WithAlpha(left > 0 ? 1f : 0.5f);
    }

    /// <summary>Whether the server hasn't confirmed the caddie's meal yet.</summary>
    public bool IsMealUnderWay => eaten > 0 || due < int.MaxValue;

    public bool IsFoodAvailable => left > 0 && meals.IsHungry;

    public void OnPointerDown(PointerEvent pointer)
    {
        isRefused = !isAnswerDue && !IsFoodAvailable;
        if (isAnswerDue || isRefused) return;
        (isHeld, timeToNextMeal) = (true, FirstRepeatDelay);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (isHeld && eaten == 0 && pointer.Clickable) Eat();
        else if (isRefused && pointer.Clickable) Refuse();
        StopFeeding();
    }

    /// <summary>Sliding off it before letting go calls the press off.</summary>
    public void OnPointerExit(PointerEvent pointer)
    {
        isRefused = false;
        StopFeeding();
    }

    protected override void OnFrame()
    {
        if (!isHeld || (timeToNextMeal -= Clock.Delta) > 0f) return;
        timeToNextMeal += FOOD_GAP_TIME;
        if (IsFoodAvailable) Eat();
        else StopFeeding();
    }

    /// <summary>Confirms what was fed before the window closed.</summary>
    protected override void OnDisabled() => StopFeeding();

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

    void StopFeeding()
    {
        isHeld = false;
        int meal = eaten;
        eaten = 0;
        if (meal == 0 || Bag.GetHaveCaddieFood(food.m_FoodType) is not { } owned) return;
        (due, isAnswerDue) = (left, true);
        Network.GAME_REQ_CADDIE_LEVEL_UP(eater, Bag.GetServerUniqueId(owned.server_idx), meal).Await(EndMeal, EndMeal);
    }

    /// <summary>Updates the display, because the predicted result may have been wrong.</summary>
    void EndMeal()
    {
        due = int.MaxValue;
        Changes.Mark();
    }
}
