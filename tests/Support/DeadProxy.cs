using System.Net;
using System.Runtime.CompilerServices;

namespace Ostrel.Tests;

/// <summary>All tests run as on a machine whose proxy leads nowhere: what lies on this machine has to be reached without it.</summary>
internal static class DeadProxy
{
    [ModuleInitializer]
    internal static void Set() => HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:9");
}
