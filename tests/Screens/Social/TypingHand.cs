using Ostrel.Client.Combat;
using Ostrel.Client.Quests;
using Ostrel.Client.Social;
using Ostrel.Client.World;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;
using Ostrel.Protocol;
using Ostrel.Tests.Gallery;
using Ostrel.Tests.Screens;

namespace Ostrel.Tests.Social;

/// <summary>Writes as a person does, at a pace of his own and in frames of all lengths, and does this and that between two sentences.</summary>
internal sealed class TypingHand(Journey journey, Random random, bool isRussian)
{
    private static readonly string[]
        English = "hello wait the bag ate quick war we pass me a rope apples and cheese come to square I am back tomorrow was great would like that very much yes no why where quest attack run map".Split(' '),
        Russian = "привет подожди сумка я к тебе у меня в бой мы война где все ура яблоки сыр приходи на площадь вернусь завтра очень хочу какой да нет почему атака беги карта с ним увидимся".Split(' ');

    private readonly double _pause = 1.0 / random.Next(6, 13);
    private double _now = 1;

    private SoftScreen Hand => journey.Client.Hand!;
    private Keyboard Keys => journey.Client.Pointer.Keys;
    private ChatWindow? Chat => journey.Stage.Find<ChatWindow>();

    public void Wait(double least, double most) => Turn(least + (most - least) * random.NextDouble());

    public void DoSomething()
    {
        switch (random.Next(7))
        {
            case 0:
                Keys.Select(null); // he has clicked into the world
                break;
            case 1 or 2:
                Push(Key.Escape);
                break;
            case 3:
                journey.Stage.Find<CombatResultDialog>()?.Close();
                break;
            case 4 when Keys.Writing is null:
                Push(Key.B);
                break;
            case 5:
                Push(Key.Tab);
                break;
            case 6 when journey.Stage.FindBottomPanelButton(EObjectType.Shop) is not null:
                journey.Get<Doors>().Open(EObjectType.Shop)();
                break;
        }
    }

    /// <summary>A sentence and Return. Mostly he goes to the chat's line first.</summary>
    /// <param name="arrive">Comes while he writes, or right behind that.</param>
    /// <returns>What everybody should hear.</returns>
    public string Write(Action? arrive)
    {
        if (random.Next(3) > 0 && Keys.Writing is null && !journey.IsLoading)
        {
            if (Chat is null) Push(Key.C);
            else if (Chat.Object.ActiveInTree) journey.Click(Chat.ChatInputField);
            Wait(0.4, 1.4);
        }
        var words = isRussian ? Russian : English;
        var sentence = string.Join(' ', Enumerable.Range(0, random.Next(2, 9)).Select(_ => words[random.Next(words.Length)]));
        if (random.Next(2) == 0 || sentence[1] == ' ' || sentence[0] is 'c' or 'с') sentence = char.ToUpperInvariant(sentence[0]) + sentence[1..]; // a small "a" alone strikes, and C opens the chat
        var (keys, at) = (new Queue<(double, char)>(), _now);
        foreach (var letter in $"{sentence}\n")
        {
            keys.Enqueue((at, letter));
            at += _pause * (0.5 + random.NextDouble()) * (letter == ' ' ? 1.6 : 1);
        }
        Turn(at - _now, keys, arrive is null ? null : (_now + (at + 1.5 - _now) * random.NextDouble(), arrive));
        return sentence;
    }

    /// <summary>Nobody was addressed among private messages: his sentence stands in the line again, and he has read why.</summary>
    public bool TakeBack(List<string> meant)
    {
        if (Chat?.ChatInputField is not { } line || line.Text != $"{meant[^1]} ") return false;
        line.Text = "";
        meant.RemoveAt(meant.Count - 1);
        return true;
    }

    private void Push(Key key)
    {
        Hand.Now = _now;
        Hand.Push(key);
    }

    private void Turn(double seconds, Queue<(double At, char Letter)>? keys = null, (double At, Action Arrive)? coming = null)
    {
        for (var end = _now + seconds; _now < end || keys is { Count: > 0 } || coming is not null;)
        {
            var frame = random.Next(30) == 0 ? 0.1 + 0.4 * random.NextDouble() : 0.02 + 0.04 * random.NextDouble();
            _now += frame;
            while (keys is { Count: > 0 } && keys.Peek().At <= _now)
            {
                var (at, letter) = keys.Dequeue();
                Hand.Now = at;
                Hand.Write($"{letter}");
            }
            if (coming is { } news && news.At <= _now)
            {
                coming = null;
                news.Arrive();
            }
            journey.Turn(seconds: frame);
        }
    }
}
