using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Client.Quests;
using Ostrel.Client.World;
using Ostrel.Server;

namespace Ostrel.Tests.Screens.Quests;

/// <summary>Talks and errands, as they go through both sides.</summary>
public sealed class QuestTests : IDisposable
{
    private const int Kettle = 1001, Tongs = 1000, Caravan = 1004, Mill = 31;

    private readonly Journey _journey = new();

    public void Dispose() => _journey.Dispose();

    private QuestDialog? Dialog => _journey.Stage.Find<QuestDialog>();
    private Hero Hero => _journey.Hero.Hero;

    private void Press(Func<QuestForwardWidget, bool> which) =>
        _journey.Turn(30).Click(Dialog!.GetActiveQuestForwardWidgetManager()!.Widgets.First(which).Button).Turn(20);

    private void Enter(string house)
    {
        var before = _journey.Arrivals;
        _journey.Click(house).Until(() => _journey.Arrivals > before);
    }

    [Fact]
    public void A_newcomer_takes_an_errand_and_is_thanked_for_it()
    {
        Enter("blacksmith");
        _journey.Click(_journey.Stage.GetBottomPanelButton(EObjectType.Npc, "")!).Until(() => Dialog is not null);
        Assert.True(Dialog!.Gains.Object.Active);
        Press(answer => answer.Data.ForwardId == Kettle);
        Assert.Null(Dialog);
        Assert.Equal((int)EQuestStatus.QUEST_ACTIVE, _journey.Stage.GetFace(Kettle)!.Data!.FaceMessage.Status);

        _journey.Click(_journey.Stage.GetFace(Kettle)!).Until(() => Dialog is not null);
        Assert.Contains("Take the mended kettle", Dialog!.SmallGoalText.ShownText);
        _journey.Push(Engine.Input.Key.Escape);

        Enter(BottomPanel.ReturnButton);
        Enter("magic_tower");
        _journey.Click(_journey.Stage.GetBottomPanelButton(EObjectType.Npc, "")!).Until(() => Dialog is not null);
        Press(answer => answer.Data.ForwardId == Kettle);
        _journey.Until(() => _journey.Stage.Find<QuestAwardDialog>() is not null);
        Assert.Null(Dialog);
        Assert.Equal((int)EQuestStatus.QUEST_NOT_FOUND, _journey.Stage.GetFace(Tongs)!.Data!.FaceMessage.Status);
    }

    [Fact]
    public void A_cart_goes_to_whoever_waits_and_he_speaks_first()
    {
        Hero.Get<QuestLog>().Done.Add(1002);
        Hero.Get<QuestLog>().Taken[Caravan] = 0;
        _journey.Until(() => _journey.Stage.GetFace(Caravan) is not null).Click(_journey.Stage.GetFace(Caravan)!).Until(() => Dialog is { TravelButton.Usable: true });
        _journey.Turn(30).Click(Dialog!.TravelButton).Turn(30).Push(Engine.Input.Key.Escape).Turn(20); // too dear, on second thoughts
        Assert.True(Dialog!.TravelButton.Usable);
        var silver = Hero.Money.Talls;
        _journey.Click(Dialog.TravelButton).Turn(30).Click(_journey.Stage.Find<PriceConfirmMessageBox>()!.MbOkButton).Until(() => _journey.Arrivals == 2);
        _journey.Until(() => Dialog is not null);
        Assert.Equal((Mill, "Old Grist", silver - 10), (_journey.Get<IUserData>().CurrentLocationId, Dialog!.CaptionText.Text, Hero.Money.Talls));
    }
}
