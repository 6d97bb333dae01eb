/*
 * Holds a level limit as a compile-time constant.
 */
namespace Ostrel.Client;

public static class UserConst
{
    public const int MAX_USER_LEVEL = 25;
}
