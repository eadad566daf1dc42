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

    UICaddieMeals mealsPanel;
    eCADDIE_TYPE fedCaddie;
    CaddieFoodItemData food;
    CCashShopItemData? offer;
    int foodLeft, unsentBites;

    /// <summary>How much will be left after the last meal is confirmed; the maximum value if no answer is pending.</summary>
    int expectedFoodLeft = int.MaxValue;

    float timeToNextBite;

    /// <summary>Whether the button shows a result that the server hasn't confirmed yet.</summary>
    bool isAnswerPending;

    bool isHeld;

    /// <summary>Whether there was no food when the press began. Players who have just used up all food aren't asked to buy more.</summary>
    bool isRefused;

    public void SetCaddieFoodSlot(UICaddieMeals panel, eCADDIE_TYPE caddie, eCADDIE_FOOD kind)
    {
        (mealsPanel, fedCaddie, isAnswerPending) = (panel, caddie, expectedFoodLeft < int.MaxValue);
        food = Items.GetCaddieFoodItemData(kind)!;
        offer = Shop.GetShopItemFromRewardTableId(food.m_ID);
        UIUtil.ChangeSprite("Icons/", food.m_iconName, m_FoodIconImage);
        m_Name.TextKey = food.m_itemName;
        m_Gain.text = $"+{food.exp}";
        m_Price.text = offer is null ? "" : CUtil.GetMoneyCommaString((long)offer.m_itemCost);
        // updates may arrive while the player feeds the caddie
        foodLeft = Math.Min(Inventory.GetHaveCaddieFoodCount(kind) - unsentBites, expectedFoodLeft);
        ShowCount();
    }

    void ShowCount()
    {
        m_CountRoot.Active = foodLeft > 0;
        m_FoodCountText.text = $"{foodLeft:N0}";
        m_BuyButtonObject.Active = offer is not null && Shop.GetRemainingPurchases(offer) > 0;
        m_FoodIconImage.Color = Color.White.WithAlpha(foodLeft > 0 ? 1f : 0.5f);
    }

    /// <summary>Whether the server hasn't confirmed the caddie's meal yet.</summary>
    public bool IsMealUnderWay => unsentBites > 0 || expectedFoodLeft < int.MaxValue;

    public bool IsFoodAvailable => foodLeft > 0 && mealsPanel.IsHungry;

    public void OnPointerDown(PointerEvent pointer)
    {
        isRefused = !isAnswerPending && !IsFoodAvailable;
        if (isAnswerPending || isRefused) return;
        (isHeld, timeToNextBite) = (true, FirstRepeatDelay);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (isHeld && unsentBites == 0 && pointer.Clickable) FeedBite();
        else if (isRefused && pointer.Clickable) ExplainRefusal();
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
        if (!isHeld || (timeToNextBite -= Clock.Delta) > 0f) return;
        timeToNextBite += FOOD_GAP_TIME;
        if (IsFoodAvailable) FeedBite();
        else StopFeeding();
    }

    /// <summary>Confirms what was fed before the window closed.</summary>
    protected override void OnDisabled() => StopFeeding();

    void FeedBite()
    {
        (foodLeft, unsentBites) = (foodLeft - 1, unsentBites + 1);
        ShowCount();
        SoundManager.Instance?.PlayGameSE("SE_UI_Button_Ok", 1f);
        int exp = food.exp;
        mealsPanel.StartFood(exp);
        m_Bite.Fly(m_FoodIconImage.Sprite, mealsPanel.m_CaddieDummy.Position, () => mealsPanel.ArriveFood(exp));
    }

    void ExplainRefusal()
    {
        if (!mealsPanel.IsHungry) UIWindowManager.Instance?.ShowInstancePopup("CADDIE_FULL");
        else if (foodLeft == 0) OnClickBuy();
    }

    public void OnClickBuy()
    {
        if (offer is not null) UIWindowManager.Instance?.AskToBuy(offer);
    }

    void StopFeeding()
    {
        isHeld = false;
        int biteCount = unsentBites;
        unsentBites = 0;
        if (biteCount == 0 || Inventory.GetHaveCaddieFood(food.m_FoodType) is not { } ownedFood) return;
        (expectedFoodLeft, isAnswerPending) = (foodLeft, true);
        Network.GAME_REQ_CADDIE_LEVEL_UP(fedCaddie, Inventory.GetServerUniqueId(ownedFood.server_idx), biteCount).Await(EndMeal, EndMeal);
    }

    /// <summary>Updates the display, because the predicted result may have been wrong.</summary>
    void EndMeal()
    {
        expectedFoodLeft = int.MaxValue;
        Changes.Mark();
    }
}
