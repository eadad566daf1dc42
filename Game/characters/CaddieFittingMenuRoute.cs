namespace Plumefrolic;

sealed class CaddieFittingMenuRoute() : MenuRoute("UI_CostumeCaddie")
{
    protected override void Open(MenuChange change)
    {
        if (Golfers.CurrentCaddieType < eCADDIE_TYPE.MAX) change.AddParameter("SelectedCaddie", Golfers.CurrentCaddieType);
        base.Open(change);
    }
}
