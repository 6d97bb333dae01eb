/*
 * Wraps another transport and changes the traffic in both directions. SendData counts the request
 * and turns the client's numbers back into the world's. Pass holds back a list that no counted
 * request covers, and turns the rest into the client's numbers. Both use Renumber, which finds
 * fields by property name and writes into the message itself. The callback has to be set here and
 * not on the inner line, since the setter hooks Pass in.
 */
using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;
using Ostrel.Client;
using Transport.Messages.Common;
using Transport.Messages.Responses.Combat.Buttons;
using Transport.Messages.Responses.Quest.Faces;
using Transport.Messages.Responses.Tournament;

namespace Ostrel.Tests;

/// <summary>
/// The line to a server that speaks the protocol and has nothing else in common with the local world: lists come only when they
/// were asked for, fields that may be empty are empty, and people and quests have other numbers.
/// </summary>
public sealed partial class AnotherServer(ITransport line) : ITransport
{
    /// <summary>
    /// Person 7 in the world is 20007 to the client.
    /// </summary>
    private const int People = 20000, Quests = 500, LastLessonQuest = 1002;

    /// <summary>What comes only as the answer to one of these requests. The local world also sends it when something has changed.</summary>
    private static readonly Dictionary<short, short[]> OnlyAsked = new()
    {
        [ResponseConsts.CLAN_LIST_RESPONCE] = [BaseRequest.CLAN_LIST_REQUEST],
        [ResponseConsts.CLAN_MEMBERS_RESPONCE] = [BaseRequest.CLAN_MEMBERS_REQUEST],
        [ResponseConsts.CLAN_POSTS_RESPONCE] = [BaseRequest.CLAN_POSTS_REQUEST],
        [ResponseConsts.CLAN_RIGHTS_RESPONCE] = [BaseRequest.CLAN_RIGHTS_REQUEST],
        [ResponseConsts.GET_ACTION_EFFECT_DESCRIPTION_RESPONSE] = [BaseRequest.GET_ACTION_EFFECT_DESCRIPTION_REQUEST],
    };

    /// <summary>
    /// Requests sent, by id, less the answers that have used them up.
    /// </summary>
    private readonly Dictionary<short, int> _asked = [];

    public StatusAction? ConnectCallback { get => line.ConnectCallback; set => line.ConnectCallback = value; }
    public StatusAction? DisconnectCallback { get => line.DisconnectCallback; set => line.DisconnectCallback = value; }

    public ProcessMessageCallback? ProcessMessageCallback
    {
        get;
        set
        {
            field = value;
            // The line gets Pass in place of the given callback; after null is set, Pass still
            // runs but hands the message to nobody.
            line.ProcessMessageCallback = Pass;
        }
    }

    public void Connect() => line.Connect();
    public bool IsConnected() => line.IsConnected();
    public void Disconnect() => line.Disconnect();

    public void SendData(BaseRequest request)
    {
        _asked[request.Id] = _asked.GetValueOrDefault(request.Id) + 1;
        var message = request.GenerateMessage();
        // A lone number has no property name for Renumber to go by, so the request id decides:
        // 20007 becomes person 7.
        if (message is SingleIntMessage number)
            message = new SingleIntMessage(request.Id switch
            {
                BaseRequest.GET_NPC_FOR_DIALOG_INFO_REQUEST => number.Value - People,
                BaseRequest.DETAIL_INFO_FACE_REQUEST => Quest(number.Value, -Quests),
                _ => number.Value,
            });
        else Renumber(message, -1);
        line.SendData(new Translated(request.Id, message) { CallbackId = request.CallbackId });
    }

    private void Pass(short responseId, byte callbackId, object? message)
    {
        if (OnlyAsked.TryGetValue(responseId, out var requests))
        {
            // Find gives 0 when no request is open, so the ids have to be above 0. One request
            // lets one answer through; a second is dropped.
            if (Array.Find(requests, request => _asked.GetValueOrDefault(request) > 0) is not (> 0 and var request)) return;
            _asked[request]--;
        }
        Renumber(message, 1);
        ProcessMessageCallback?.Invoke(responseId, callbackId, message);
    }

    /// <summary>
    /// Quests 1 to 1002 are alike on both sides. Quest 1003 goes out as 1503, and by = -500 brings
    /// it back.
    /// </summary>
    private static int Quest(int id, int by) => id is > 0 and <= LastLessonQuest ? id : id + by;

    /// <summary>Goes through a message and all that it holds.</summary>
    /// <param name="way">1 towards the client, -1 towards the world.</param>
    private static void Renumber(object? message, int way)
    {
        switch (message)
        {
            // A string is IEnumerable too, so it has to be caught before the list case.
            case null or string: return;
            case IEnumerable list:
                foreach (var one in list) Renumber(one, way);
                return;
            case NpcFaceMessage face: face.Sid = null; break;
            case TournamentInfoMessage tournament: tournament.State = 1; break;
            case UpdateButtonMessage { Count: > 0 } thing: thing.Count = null; break;
        }
        foreach (var property in message.GetType().GetProperties(BindingFlags.Public | BindingFlags.Instance))
        {
            if (property.GetIndexParameters().Length > 0 || !property.CanWrite) continue;
            var value = property.GetValue(message);
            // An int? that has a value is boxed as a plain int, so it is found here as well.
            if (value is int number)
            {
                if (property.Name == "NpcId" && number != 0) property.SetValue(message, number + way * People);
                else if (property.Name == "QuestId" && number != 0) property.SetValue(message, Quest(number, way * Quests));
            }
            else if (property.Name == "LocationXml" && value is string place) property.SetValue(message, Person().Replace(place, found => $"{found.Groups[1]}{int.Parse(found.Groups[2].Value) + People}"));
            else if (value is IEnumerable || value?.GetType().Namespace?.StartsWith("Transport.", StringComparison.Ordinal) == true) Renumber(value, way);
        }
    }

    /// <summary>
    /// Matches an id only right after ot="1". The first group is put back unchanged: ot="1" id="7"
    /// becomes ot="1" id="20007".
    /// </summary>
    [GeneratedRegex("""(ot="1" id=")(\d+)""")]
    private static partial Regex Person();

    private sealed class Translated(short id, object? message) : BaseRequest(id, message);
}
