namespace Plumefrolic;

/// <summary>Offers that open when the player has achieved something. There are none yet.</summary>
public sealed class ConditionPackageManager : Singleton<ConditionPackageManager>
{
    /// <returns>Whether an offer opens.</returns>
    public bool CheckCondition(OPEN_CONDITION_CATEGORY conditionCategory, Metadata achievement) => false;
}
